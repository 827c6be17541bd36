import { warmupBars } from "../../engine/engineParams";
import type { EngineTimeframe } from "../../engine/engineTimeframe";
import type { SimBotInput, SimCheckpoint } from "../../engine/simulation/simCheckpoint";
import type { PriceBar } from "../../market/bars/candle";
import { fetchSharedHistory } from "../../market/bars/fetchSharedHistory";
import { BAR_SECONDS, type CandleTimeframe } from "../../market/bars/timeframes";
import {
  brokerOffset,
  type ClockOffset,
  measuredOffsetSec,
  mt4OffsetSec,
  utcMsToBroker,
} from "../../market/clock/brokerClock";
import { siteNow } from "../../market/clock/siteNow";

const MIN_BARS = 5;
export const MAX_BARS = 1000;

/** Closed bars and the broker's clock at the time they came. */
export interface ClosedBars {
  bars: PriceBar[];
  offset: ClockOffset;
  /** When they were asked for, by `siteNow()`. */
  askedMs: number;
}

export const NO_BARS: ClosedBars = { bars: [], offset: mt4OffsetSec, askedMs: 0 };

/** How many bars reach back to the last one simulated, or to a new bot's warm-up. */
export function barsNeeded(
  bot: SimBotInput,
  timeframe: EngineTimeframe,
  checkpoint: SimCheckpoint | null,
  nowMs: number,
): number {
  const span = BAR_SECONDS[timeframe];
  const now = Math.floor(nowMs / 1000);
  const warmup = (warmupBars(bot.engine, bot.params) + 3) * span;
  const lastBar = checkpoint?.state.lastBarTime;
  const from = lastBar ? lastBar - mt4OffsetSec(now) : Math.floor(bot.createdAtMs / 1000) - warmup;
  const count = Math.ceil((now - from) / span) + 3;
  return Math.min(MAX_BARS, Math.max(MIN_BARS, count));
}

/** The bars that a bot's next run takes. */
export async function fetchBarsToStep(
  bot: SimBotInput,
  timeframe: EngineTimeframe,
  checkpoint: SimCheckpoint | null,
  signal: AbortSignal,
): Promise<ClosedBars | null> {
  const count = barsNeeded(bot, timeframe, checkpoint, siteNow());
  const closed = await fetchClosedBars(bot.symbol, timeframe, count, signal);
  const [first] = closed?.bars ?? [];
  if (!closed || !first || count === MAX_BARS) return closed;
  const from = checkpoint?.state.lastBarTime ?? utcMsToBroker(bot.createdAtMs, closed.offset);
  // A phone that slept meanwhile, or whose clock is behind, asks for too few.
  return first.time > from ? fetchClosedBars(bot.symbol, timeframe, MAX_BARS, signal) : closed;
}

export async function fetchClosedBars(
  symbol: string,
  timeframe: CandleTimeframe,
  count: number,
  signal: AbortSignal,
): Promise<ClosedBars | null> {
  const history = await fetchSharedHistory(symbol, timeframe, count, signal);
  if (!history) return null;
  const { candles, stale, brokerNow, receivedAtUtc, askedMs } = history;
  const measured = stale ? null : measuredOffsetSec(brokerNow, receivedAtUtc);
  return {
    bars: candles.slice(-count),
    offset: brokerOffset(measured, Math.floor(siteNow() / 1000)),
    askedMs,
  };
}
