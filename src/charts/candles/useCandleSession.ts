import { type RefObject, useRef, useState } from "react";
import type { CandleTimeframe } from "../../market/bars/timeframes";
import { type CandleHistoryState, useCandleHistory } from "../../market/bars/useCandleHistory";
import type { KlineMemory } from "../kline";
import { type ShownCandles, useLiveCandles } from "./useLiveCandles";

const FEW_BARS = 500;
const MOST_BARS = 1000;

/** What a candle chart shows, wherever on the screen it is drawn. */
export interface CandleSession extends ShownCandles {
  symbol: string;
  timeframe: CandleTimeframe;
  setTimeframe(timeframe: CandleTimeframe): void;
  result: CandleHistoryState;
  /** Asks for as many bars as there can be. */
  loadMore(): void;
  /** Whether that has been done. */
  hasMost: boolean;
  memory: RefObject<KlineMemory | null>;
}

export function useCandleSession(symbol: string): CandleSession {
  const [timeframe, setTimeframe] = useState<CandleTimeframe>("M15");
  const [count, setCount] = useState(FEW_BARS);
  const memory = useRef<KlineMemory | null>(null);
  const result = useCandleHistory(symbol, timeframe, count);
  return {
    ...useLiveCandles(symbol, result),
    symbol,
    timeframe,
    setTimeframe,
    result,
    loadMore: () => setCount(MOST_BARS),
    hasMost: count === MOST_BARS,
    memory,
  };
}
