import { useTranslations } from "use-intl";
import { useDataValue } from "../data/useData";
import { staleLabel, TICKER_SYMBOLS, type TickerRow, tickerRow } from "./tickerRow";

/** What the home page shares with the top bar's strip. */
interface HomeViewModel {
  /** Stands beside a quote that is no longer fresh. */
  staleLabel: string;
  quick: { title: string; rows: TickerRow[]; viewAll: string };
}

export function useHomeViewModel(): HomeViewModel {
  const t = useTranslations();
  const quotes = useDataValue((data) => data.quotes);
  return {
    staleLabel: useStaleLabel(),
    quick: {
      title: t("homeV2.quick.title"),
      rows: TICKER_SYMBOLS.map((symbol) => tickerRow(symbol, quotes[symbol] ?? null, t)),
      viewAll: t("homeV2.quick.viewAll"),
    },
  };
}

export function useStaleLabel(): string {
  const t = useTranslations();
  return useDataValue((data) => staleLabel(data.marketState.state, t));
}
