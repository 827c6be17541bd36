import { type Answer, askAgain } from "../platform/requests/askAgain";
import { useStore } from "../platform/stores/createStore";
import type { BacktestDataset } from "./datasets";
import { type BacktestResultsList, fetchBacktestList, listLastsMs } from "./fetchBacktestList";

/** One list for all pages, so that the next one shows at once what an earlier one asked for. */
const lists = {
  mt4: dailyList("mt4"),
  dukascopy: dailyList("dukascopy"),
  "dukascopy-all": dailyList("dukascopy-all"),
};

function dailyList(dataset: BacktestDataset) {
  return askAgain(() => fetchBacktestList(dataset), listLastsMs);
}

/** The daily backtest on a dataset's prices. */
export function useBacktestSummary(dataset: BacktestDataset): Answer<BacktestResultsList> {
  return useStore(lists[dataset]);
}
