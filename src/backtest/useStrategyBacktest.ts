import type { Answer } from "../platform/requests/askAgain";
import { STRATEGY_BACKTEST_SOURCE } from "./datasets";
import { buildStrategyBacktest, type StrategyBacktest } from "./strategyBacktest";
import { useBacktestSummary } from "./useBacktestSummary";

/**
 * The figures that stand beside a strategy or a preset all over the app; with `whole` none are made of
 * a list with gaps.
 */
export function useStrategyBacktest({ whole = false } = {}): Answer<StrategyBacktest> {
  const list = useBacktestSummary(STRATEGY_BACKTEST_SOURCE);
  return list && (list.isWhole || !whole ? buildStrategyBacktest(list.rows, list) : null);
}
