import { useStore } from "../../platform/stores/createStore";
import type { BacktestQuery } from "../backtestQuery";
import { useBacktestSummary } from "../useBacktestSummary";
import { type PresetRun, runOf } from "./runOf";

/** One official preset's run on one market, as new as the list of them all. */
export function useBacktestResult(query: BacktestQuery): PresetRun {
  const list = useBacktestSummary(query.source);
  return useStore(runOf(query, list?.generatedAtUtc));
}
