import { useEffect, useMemo } from "react";
import { useStore } from "../../platform/stores/createStore";
import { createHistoryReader, type ShownHistory } from "./createHistoryReader";
import type { CandleTimeframe } from "./timeframes";

export interface CandleHistoryState extends ShownHistory {
  /** The bars aren't current. */
  stale: boolean;
  refetch(): void;
}

/** The newest closed bars of a symbol, asked for again every ten seconds while a chart shows them. */
export function useCandleHistory(
  symbol: string,
  timeframe: CandleTimeframe,
  count: number,
): CandleHistoryState {
  const reader = useMemo(() => createHistoryReader(symbol, timeframe), [symbol, timeframe]);
  useEffect(() => reader.start(count), [reader, count]);
  const shown = useStore(reader.state);
  const stale = shown.failedRefresh || shown.history?.stale === true;
  return { ...shown, stale, refetch: reader.refetch };
}
