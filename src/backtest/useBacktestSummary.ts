import { useAnswer } from "../platform/useAnswer";
import type { BacktestDataset } from "./datasets";
import { type BacktestResultsList, fetchBacktestList, listLastsMs } from "./fetchBacktestList";
import type { LoadState } from "./loadState";

/** The daily backtest of a dataset, asked for anew by each screen and for each dataset. */
export function useBacktestSummary(source: BacktestDataset): LoadState<BacktestResultsList> {
  const list = useAnswer(askForList, source, listLastsMs);
  if (list === undefined) return { status: "loading" };
  return list ? { status: "ready", data: list } : { status: "error" };
}

const askForList = (source: BacktestDataset, signal: AbortSignal) =>
  fetchBacktestList(source, { signal, onlyStatus200: true });
