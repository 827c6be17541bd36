import { useAnswer } from "../platform/useAnswer";
import { type BacktestSource, STRATEGY_BACKTEST_SOURCE } from "./datasets";
import { fetchBacktestList, listLastsMs } from "./fetchBacktestList";
import { type LoadState, loadStateOf } from "./loadState";
import { buildStrategyBacktest, type StrategyBacktest } from "./strategyBacktest";

export type StrategyBacktestState = LoadState<StrategyBacktest, "unavailable">;

type Ask = (source: BacktestSource, signal: AbortSignal) => Promise<StrategyBacktest | null>;

/** The daily backtest beside the strategies, asked for at each visit in one of the ways below. */
export function useStrategyBacktest(ask: Ask): StrategyBacktestState {
  return loadStateOf(useAnswer(ask, STRATEGY_BACKTEST_SOURCE, listLastsMs), "unavailable");
}

const askWith =
  (how: { timeoutMs?: number; onlyWhole?: boolean }): Ask =>
  async (source, signal) => {
    const list = await fetchBacktestList(source, { signal, ...how });
    return list && buildStrategyBacktest(list.rows, list);
  };

/** Refuses a backtest with a row that has no figures. */
export const askForWholeBacktest = askWith({ onlyWhole: true });

/** Leaves malformed rows out, and soon gives up. */
export const askForBacktestSoon = askWith({ timeoutMs: 20_000 });
