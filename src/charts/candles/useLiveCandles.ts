/*
 * Joins a symbol's bar history with its live quote. A quote that passes the checks is folded by
 * `followMarket` into a state held between renders, and the open bars of that state are then split
 * into ended ones, which join the history, and the last one, which is returned as forming.
 */
import { useState } from "react";
import { useDataValue } from "../../data/useData";
import type { Candle } from "../../market/bars/candle";
import { followMarket, NO_CANDLES } from "../../market/bars/liveCandles";
import type { CandleHistoryState } from "../../market/bars/useCandleHistory";
import { feedCondition } from "../../market/feedBadge";
import { LIVE_SOURCE } from "../../market/marketState";

export interface ShownCandles {
  candles: readonly Candle[];
  forming: Candle | null;
}

/** A history's bars, whose last one ends at the price that the page shows. */
export function useLiveCandles(
  symbol: string,
  { history, stale }: CandleHistoryState,
): ShownCandles {
  const quote = useDataValue(({ marketState, getQuote }) => {
    const latest = getQuote(symbol);
    // The bars are the broker's; another feed has other prices.
    const isBrokerFeed = marketState.source === LIVE_SOURCE;
    // Null stands for a quote that must not move the bars, and is what `followMarket` gets for a
    // stale history too.
    return isBrokerFeed && feedCondition(marketState, latest) === "live" ? latest : null;
  });
  const [held, setHeld] = useState(NO_CANDLES);
  const live = followMarket(held, history, stale ? null : quote);
  // Setting state while rendering makes React render this component again at once. The comparison
  // ends that, so `followMarket` has to return the held object itself when nothing has changed.
  if (live !== held) setHeld(live);
  if (!history) return { candles: NO_BARS, forming: null };
  const { candles, requested } = history;
  // Bars before the last open one have ended since the history came. With 500 requested, 500
  // received and 2 ended, the 502 are cut to the newest 500.
  const ended = live.open.slice(0, -1);
  return {
    candles: ended.length > 0 ? [...candles, ...ended].slice(-requested) : candles,
    forming: live.open.at(-1) ?? null,
  };
}

/**
 * One shared array, so that having no history gives the same `candles` in successive renders.
 */
const NO_BARS = [] as const;
