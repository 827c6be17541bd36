import { useTranslations } from "use-intl";
import { useDataValue } from "../data/useData";
import { staleLabel, TICKER_SYMBOLS, type TickerRow, tickerRow } from "./tickerRow";

/** A market of the home page's quick access; without figures until it has a quote. */
export interface QuickRow
  extends Pick<TickerRow, "symbol" | "name" | "available" | "stale" | "positive"> {
  price?: string;
  change?: string;
}

/** What the home page shares with the top bar's strip. */
export interface HomeViewModel {
  ticker: TickerRow[];
  /** Stands beside a quote that is no longer fresh. */
  staleLabel: string;
  strategyHeading: string;
  strategyViewAll: string;
  insights: { viewLabel: string; riskTitle: string };
  quick: { title: string; rows: QuickRow[]; viewAll: string };
}

export function useHomeViewModel(): HomeViewModel {
  const t = useTranslations();
  const quotes = useDataValue((data) => data.quotes);
  const ticker = TICKER_SYMBOLS.map((symbol) => tickerRow(symbol, quotes[symbol] ?? null, t));
  return {
    ticker,
    staleLabel: useStaleLabel(),
    strategyHeading: t("homeV2.strategyHeading"),
    strategyViewAll: t("homeV2.strategyViewAll"),
    insights: {
      viewLabel: t("homeV2.insights.viewLabel"),
      riskTitle: t("homeV2.insights.riskTitle"),
    },
    quick: {
      title: t("homeV2.quick.title"),
      rows: ticker.map(quickRow),
      viewAll: t("homeV2.quick.viewAll"),
    },
  };
}

export function useStaleLabel(): string {
  const t = useTranslations();
  return useDataValue((data) => staleLabel(data.marketState.state, t));
}

function quickRow({ price, change, ...row }: TickerRow): QuickRow {
  return row.available ? { ...row, price, change } : row;
}
