import { ENGINE_IDS, type Preset } from "../bots/catalog";
import { useAnswer } from "../platform/useAnswer";
import { type BacktestRow, presetIdOf } from "./backtestRow";
import type { BacktestSource } from "./datasets";
import { type BacktestResultsList, fetchBacktestList } from "./fetchBacktestList";
import { summariseEngine, type TierSummary } from "./strategyBacktest";

/** One source's daily backtest, as the readouts beside presets take it. */
export interface BacktestSummaryState extends Pick<BacktestResultsList, "sample" | "spreads"> {
  status: "loading" | "ready" | "unavailable";
  rows: BacktestRow[];
}

const NOTHING = { rows: [], sample: false, spreads: {} };

/** The readers below share one answer for each source until the app ends. */
export function useBacktestRows(source: BacktestSource): BacktestSummaryState {
  const list = useAnswer(askOnce, source);
  if (list === undefined) return { status: "loading", ...NOTHING };
  return list ? { status: "ready", ...list } : { status: "unavailable", ...NOTHING };
}

/** Every preset over all markets; null while there is no backtest. */
export function useTierSummaries(source: BacktestSource): Record<Preset["id"], TierSummary> | null {
  const list = useAnswer(askOnce, source);
  return list ? tierSummaries(list.rows) : null;
}

/** The spread that the backtest charged for a symbol, in price units. */
export function useBacktestSpread(source: BacktestSource, symbol: string): number | null {
  const list = useAnswer(askOnce, source);
  return list?.spreads[symbol]?.spread ?? null;
}

const TIMEOUT_MS = 20_000;

const answers = new Map<BacktestSource, Promise<BacktestResultsList | null>>();

/** A failure isn't kept, so the next reader asks again. */
export function askOnce(source: BacktestSource): Promise<BacktestResultsList | null> {
  const known = answers.get(source);
  if (known) return known;
  const answer = fetchBacktestList(source, { timeoutMs: TIMEOUT_MS }).then((list) => {
    if (!list) answers.delete(source);
    return list;
  });
  answers.set(source, answer);
  return answer;
}

function tierSummaries(rows: BacktestRow[]): Record<Preset["id"], TierSummary> {
  const entries = ENGINE_IDS.flatMap((engine) =>
    summariseEngine(rows, engine).map((summary) => [presetIdOf(engine, summary.tier), summary]),
  );
  return Object.fromEntries(entries);
}
