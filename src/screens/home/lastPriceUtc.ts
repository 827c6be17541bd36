import type { FeedState } from "../../market/marketState";
import { closedQuoteTimeUtc, type Quotes } from "../../market/quote";
import { CANONICAL_SYMBOLS } from "../../market/symbols";

/** When the newest price of any market came in, UTC seconds. */
export function lastPriceUtc(quotes: Quotes, state: FeedState): number | null {
  const times = CANONICAL_SYMBOLS.map((symbol) => {
    const quote = quotes[symbol];
    const isMoving = quote && state === "ok" && !quote.stale;
    return isMoving ? Math.floor(quote.lastUpdated / 1000) : (closedQuoteTimeUtc(quote) ?? 0);
  });
  return Math.max(...times) || null;
}
