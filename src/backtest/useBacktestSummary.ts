import { useAnswer } from "../platform/useAnswer";
import type { BacktestDataset } from "./datasets";
import { type BacktestResultsList, fetchBacktestList, listLastsMs } from "./fetchBacktestList";
import { type LoadState, loadStateOf } from "./loadState";

/** The daily backtest of a dataset, asked for anew by each screen and for each dataset. */
export function useBacktestSummary(source: BacktestDataset): LoadState<BacktestResultsList> {
  return loadStateOf(useAnswer(askForList, source, listLastsMs), "error");
}

const askForList = (source: BacktestDataset, signal: AbortSignal) =>
  fetchBacktestList(source, { signal, onlyStatus200: true });
