import { type BacktestSource, STRATEGY_BACKTEST_SOURCE } from "../../backtest/datasets";
import { fetchBacktestList } from "../../backtest/fetchBacktestList";
import { buildStrategyBacktest, type StrategyBacktest } from "../../backtest/strategyBacktest";
import type { LoadState } from "../../backtest/useBacktestSummary";
import { useAnswer } from "../../platform/useAnswer";

const TIMEOUT_MS = 20_000;

export type OverviewBacktestState = LoadState<StrategyBacktest, "unavailable">;

/** The daily backtest behind the engine cards and the top presets, asked for once a visit. */
export function useOverviewBacktest(): OverviewBacktestState {
  const data = useAnswer(askForBacktest, STRATEGY_BACKTEST_SOURCE);
  if (data === undefined) return { status: "loading" };
  return data ? { status: "ready", data } : { status: "unavailable" };
}

async function askForBacktest(source: BacktestSource, signal: AbortSignal) {
  const list = await fetchBacktestList(source, { signal, timeoutMs: TIMEOUT_MS });
  return list && buildStrategyBacktest(list.rows, list);
}
