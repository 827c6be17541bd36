import { ENGINE_IDS, type Preset } from "../bots/catalog";
import { askAgain } from "../platform/askAgain";
import { useStore } from "../platform/createStore";
import { type BacktestRow, presetIdOf } from "./backtestRow";
import type { BacktestSource } from "./datasets";
import { type BacktestResultsList, fetchBacktestList, listLastsMs } from "./fetchBacktestList";
import { summariseEngine, type TierSummary } from "./strategyBacktest";

/** One source's daily backtest, as the readouts beside presets take it. */
export interface BacktestSummaryState extends Pick<BacktestResultsList, "sample" | "spreads"> {
  status: "loading" | "ready" | "unavailable";
  rows: BacktestRow[];
}

const TIMEOUT_MS = 20_000;
const NOTHING = { rows: [], sample: false, spreads: {} };

/** Every reader below takes its figures from the one list of a source. */
const lists = { mt4: dailyList("mt4"), dukascopy: dailyList("dukascopy") };

function dailyList(source: BacktestSource) {
  return askAgain(
    (signal) => fetchBacktestList(source, { signal, timeoutMs: TIMEOUT_MS }),
    listLastsMs,
  );
}

export function useBacktestRows(source: BacktestSource): BacktestSummaryState {
  const list = useStore(lists[source]);
  if (list === undefined) return { status: "loading", ...NOTHING };
  return list ? { status: "ready", ...list } : { status: "unavailable", ...NOTHING };
}

/** Every preset over all markets; null while there is no backtest. */
export function useTierSummaries(source: BacktestSource): Record<Preset["id"], TierSummary> | null {
  const list = useStore(lists[source]);
  return list ? tierSummaries(list.rows) : null;
}

/** The spread that the backtest charged for a symbol, in price units. */
export function useBacktestSpread(source: BacktestSource, symbol: string): number | null {
  const list = useStore(lists[source]);
  return list?.spreads[symbol]?.spread ?? null;
}

function tierSummaries(rows: BacktestRow[]): Record<Preset["id"], TierSummary> {
  const entries = ENGINE_IDS.flatMap((engine) =>
    summariseEngine(rows, engine).map((summary) => [presetIdOf(engine, summary.tier), summary]),
  );
  return Object.fromEntries(entries);
}
