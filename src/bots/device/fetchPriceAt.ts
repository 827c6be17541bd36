import { BAR_SECONDS, CANDLE_TIMEFRAMES } from "../../market/bars/timeframes";
import { utcMsToBroker } from "../../market/clock/brokerClock";
import { siteNow } from "../../market/clock/siteNow";
import { fetchClosedBars, MAX_BARS } from "./closedBars";

/**
 * What a market stood at at a moment in the past, by the smallest bars of the site that reach back to
 * it: roughly, where it is asked for late. Null where the site doesn't tell.
 */
export async function fetchPriceAt(
  symbol: string,
  atMs: number,
  signal: AbortSignal,
): Promise<number | null> {
  for (const timeframe of CANDLE_TIMEFRAMES) {
    const span = BAR_SECONDS[timeframe];
    const count = Math.ceil((siteNow() - atMs) / 1000 / span) + 3;
    if (count > MAX_BARS) continue;
    const closed = await fetchClosedBars(symbol, timeframe, count, signal);
    if (!closed) return null;
    const lastOpen = utcMsToBroker(atMs, closed.offset) - span;
    const before = closed.bars.filter((bar) => bar.time <= lastOpen).at(-1);
    if (before) return before.close;
  }
  return null;
}
