import { quoteMissingAfterBook } from "../market/marketState";
import { useDataValue } from "./useData";

/** Whether the feed has answered without a price of the symbol. */
export function useQuoteMissing(symbol: string): boolean {
  return useDataValue(({ marketState, getQuote }) =>
    quoteMissingAfterBook(marketState.state, getQuote(symbol)),
  );
}
