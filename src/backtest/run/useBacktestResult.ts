import { useAnswer } from "../../platform/useAnswer";
import { type BacktestQuery, parseBacktestQuery, writeBacktestQuery } from "../backtestQuery";
import { type LoadState, loadStateOf } from "../loadState";
import type { BacktestResult } from "./backtestResult";
import { fetchBacktestResult, resultLastsMs } from "./fetchBacktestResult";

/** The run that the backtest page shows. */
export function useBacktestResult(
  query: BacktestQuery,
): LoadState<BacktestResult, "missing" | "error"> {
  const result = useAnswer(askForResult, writeBacktestQuery(query), resultLastsMs);
  return result === "missing" ? { status: "missing", data: null } : loadStateOf(result, "error");
}

const askForResult = (query: string, signal: AbortSignal) =>
  fetchBacktestResult(parseBacktestQuery(new URLSearchParams(query)), {
    signal,
    onlyStatus200: true,
  });
