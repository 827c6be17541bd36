import { useAnswer } from "../../platform/useAnswer";
import { type BacktestQuery, parseBacktestQuery, writeBacktestQuery } from "../backtestQuery";
import type { LoadState } from "../loadState";
import type { BacktestResult } from "./backtestResult";
import { fetchBacktestResult, resultLastsMs } from "./fetchBacktestResult";

/** The run that the backtest page shows. */
export function useBacktestResult(
  query: BacktestQuery,
): LoadState<BacktestResult, "missing" | "error"> {
  const result = useAnswer(askForResult, writeBacktestQuery(query), resultLastsMs);
  if (result === undefined) return { status: "loading" };
  if (result === "missing") return { status: "missing" };
  return result ? { status: "ready", data: result } : { status: "error" };
}

const askForResult = (query: string, signal: AbortSignal) =>
  fetchBacktestResult(parseBacktestQuery(new URLSearchParams(query)), {
    signal,
    onlyStatus200: true,
  });
