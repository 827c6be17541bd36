import { BAR_SECONDS, CANDLE_TIMEFRAMES, type CandleTimeframe } from "../../market/bars/timeframes";
import { utcMsToBroker } from "../../market/clock/brokerClock";
import { siteNow } from "../../market/clock/siteNow";
import { fetchClosedBars, MAX_BARS } from "./closedBars";

/**
 * What a market stood at at a moment in the past, to the minute as far back as the site's minutes go;
 * null where the site doesn't tell. Whenever it is asked for, it is the same.
 */
export async function fetchPriceAt(
  symbol: string,
  atMs: number,
  signal: AbortSignal,
): Promise<number | null> {
  const barsSince = (timeframe: CandleTimeframe) =>
    Math.ceil((siteNow() - atMs) / 1000 / BAR_SECONDS[timeframe]) + 3;
  const timeframe = CANDLE_TIMEFRAMES.find((each) => barsSince(each) <= MAX_BARS) ?? "D1";
  const closed = await fetchClosedBars(symbol, timeframe, barsSince(timeframe), signal);
  if (!closed) return null;
  const lastOpen = utcMsToBroker(atMs, closed.offset) - BAR_SECONDS[timeframe];
  const before = closed.bars.filter((bar) => bar.time <= lastOpen);
  return before.at(-1)?.close ?? null;
}
