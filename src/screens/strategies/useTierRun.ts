import type { BacktestQuery } from "../../backtest/backtestQuery";
import { STRATEGY_BACKTEST_SOURCE } from "../../backtest/datasets";
import { useBacktestResult } from "../../backtest/run/useBacktestResult";

/** A preset's daily run on one market; "missing" also when it has no curve to draw. */
export type TierLoad = ReturnType<typeof useBacktestResult>;

export function useTierRun(preset: Omit<BacktestQuery, "source">): TierLoad {
  const run = useBacktestResult({ ...preset, source: STRATEGY_BACKTEST_SOURCE });
  return typeof run === "object" && run?.equity.length === 0 ? "missing" : run;
}
