import type { Answer } from "../platform/askAgain";
import { STRATEGY_BACKTEST_SOURCE } from "./datasets";
import { buildStrategyBacktest, type StrategyBacktest } from "./strategyBacktest";
import { useBacktestSummary } from "./useBacktestSummary";

/** The figures that stand beside a strategy or a preset all over the app. */
export function useStrategyBacktest(): Answer<StrategyBacktest> {
  const list = useBacktestSummary(STRATEGY_BACKTEST_SOURCE);
  return list && (list.isWhole ? buildStrategyBacktest(list.rows, list) : null);
}
