import {
  type BacktestQuery,
  parseBacktestQuery,
  writeBacktestQuery,
} from "../../backtest/backtestQuery";
import { STRATEGY_BACKTEST_SOURCE } from "../../backtest/datasets";
import type { BacktestResult } from "../../backtest/run/backtestResult";
import { fetchBacktestResult, resultLastsMs } from "../../backtest/run/fetchBacktestResult";
import { useAnswer } from "../../platform/useAnswer";

/** A preset's daily run on one market, or why there is no curve to draw. */
export type TierRun = BacktestResult | "loading" | "missing" | "error";

export function useTierRun(preset: Omit<BacktestQuery, "source">): TierRun {
  const run = useAnswer(
    askForRun,
    writeBacktestQuery({ ...preset, source: STRATEGY_BACKTEST_SOURCE }),
    resultLastsMs,
  );
  if (run === undefined) return "loading";
  if (run === null) return "error";
  return run === "missing" || run.equity.length === 0 ? "missing" : run;
}

const askForRun = (query: string, signal: AbortSignal) =>
  fetchBacktestResult(parseBacktestQuery(new URLSearchParams(query)), { signal });
