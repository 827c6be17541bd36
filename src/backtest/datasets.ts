import type { TextKey, Translate } from "../messages/catalogs";

/** The price sources of the daily backtest. */
export const BACKTEST_SOURCES = ["mt4", "dukascopy"] as const;
export type BacktestSource = (typeof BACKTEST_SOURCES)[number];

/** What the backtest page offers: each source, and all the history that one of them has. */
export const BACKTEST_DATASETS = [...BACKTEST_SOURCES, "dukascopy-all"] as const;
export type BacktestDataset = (typeof BACKTEST_DATASETS)[number];

/** What a choice of them says. */
export const DATASET_LABELS = {
  mt4: "backtest.sourceMt4",
  dukascopy: "backtest.sourceDukascopy",
  "dukascopy-all": "backtest.sourceDukascopyAll",
} as const satisfies Record<BacktestDataset, TextKey>;

/** The source whose figures stand beside a preset all over the app. */
export const STRATEGY_BACKTEST_SOURCE = "dukascopy";

export function datasetSource(dataset: BacktestDataset): BacktestSource {
  return dataset === "mt4" ? "mt4" : "dukascopy";
}

export function sourceName(t: Translate, source: BacktestSource | null): string {
  return t(source === "mt4" ? "backtest.sourceNameMt4" : "backtest.sourceNameDukascopy");
}
