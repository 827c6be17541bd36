/*
 * Builds the answer to a request for bars from the seeded prices. The feed's clock decides up to
 * when bars are known; closed bars come straight from the walk, and the bar in progress is put
 * together from the narrower bars that closed inside it plus the latest price.
 */
import type { Candle } from "../../src/market/bars/candle";
import type { CandleHistory, FormingCandle } from "../../src/market/bars/candleHistory";
import { BAR_SECONDS, type CandleTimeframe } from "../../src/market/bars/timeframes";
import type { CanonicalSymbol } from "../../src/market/symbols";
import type { Site } from "../site";
import { feedClock, utcOf } from "./clock";
import { closedBars, lastTick } from "./priceBars";

const HOUR = 3_600;
const MINUTE = 60;

/** The newest closed bars and, while prices come in, the one in progress. */
export function candleHistory(
  site: Site,
  symbol: CanonicalSymbol,
  timeframe: CandleTimeframe,
  count: number,
): CandleHistory {
  const { now, isLive } = feedClock(site, symbol);
  // A closed market is no outage: its bars still count as the broker's own. In any other state
  // that is not live, they count as retained.
  const isKept = !isLive && site.scenario.feed.state !== "market_closed";
  const candles = closedBars(symbol, BAR_SECONDS[timeframe], count, now);
  return {
    ok: true,
    source: "mt4",
    symbol,
    timeframe,
    requested: count,
    returned: candles.length,
    candles,
    stale: isKept,
    historySource: isKept ? "retained" : "broker",
    reason: isKept ? "broker_unreachable" : null,
    receivedAtUtc: utcOf(now),
    brokerNow: now,
    forming: isLive ? formingBar(symbol, timeframe, now) : null,
  };
}

function formingBar(
  symbol: CanonicalSymbol,
  timeframe: CandleTimeframe,
  now: number,
): FormingCandle | null {
  const { price, isOpen } = lastTick(symbol, now);
  // A live feed can still have a market at rest, as on Saturday; then no bar is in progress.
  if (!isOpen) return null;
  const span = BAR_SECONDS[timeframe];
  const time = now - (now % span);
  const parts = closedParts(symbol, timeframe, time, now);
  // Before the first minute has closed there are no parts, so the bar opens where the last closed
  // minute ended.
  const open = parts[0]?.open ?? closedBars(symbol, MINUTE, 1, now)[0]?.close ?? price;
  return {
    time,
    open,
    high: Math.max(open, price, ...parts.map((bar) => bar.high)),
    low: Math.min(open, price, ...parts.map((bar) => bar.low)),
    close: price,
    volume: parts.reduce((sum, bar) => sum + bar.volume, 0),
    basis: timeframe === "M1" ? "bid" : timeframe === "D1" ? "H1+M1+bid" : "M1+bid",
    subBars: parts.length,
  };
}

/** The closed bars inside the one in progress: minutes, for a day after its closed hours. */
function closedParts(
  symbol: CanonicalSymbol,
  timeframe: CandleTimeframe,
  start: number,
  now: number,
): Candle[] {
  // At 10:07:31 an M15 bar began at 10:00: 451 / 60 rounds up to 8 minutes, and the filter drops
  // the one of 9:59.
  const since = (from: number, span: number) =>
    closedBars(symbol, span, Math.ceil((now - from) / span), now).filter((bar) => bar.time >= from);
  if (timeframe !== "D1") return since(start, MINUTE);
  return [...since(start, HOUR), ...since(now - (now % HOUR), MINUTE)];
}
