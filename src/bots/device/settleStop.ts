import type { SimulationInput } from "../../engine/simulation/simulator";
import { BAR_SECONDS } from "../../market/bars/timeframes";
import { utcMsToBroker } from "../../market/clock/brokerClock";
import { restAt } from "../../market/clock/marketHours";
import type { RunEvent } from "./botEvents";

interface StoppedRun extends SimulationInput {
  events: RunEvent[];
  /** When the bars were asked for, by `siteNow()`. */
  askedMs: number;
}

/**
 * The input of a simulation whose bot may have been stopped. Its positions are closed for good, so it
 * happens after all the bars before the stop and at the price of that moment; until both are known,
 * the stop is left out, and every bar and price after it. Null where nothing tells any more what the
 * bot did.
 */
export function settleStop({ askedMs, ...input }: StoppedRun): SimulationInput | null {
  const { bot, events, bars, timeframe, offset, checkpoint } = input;
  const stop = events.find(({ kind }) => kind === "stop");
  if (!stop || checkpoint?.stopped) return input;

  // While the market rests, its last price holds.
  const rest = restAt(bot.symbol, stop.atMs);
  const stopAt = utcMsToBroker(rest?.startMs ?? stop.atMs, offset);
  const span = BAR_SECONDS[timeframe];
  const before = bars.filter((bar) => bar.time + span <= stopAt);
  const { lastBarTime = null, last = null } = checkpoint?.state ?? {};
  const lastBar = Math.max(before.at(-1)?.time ?? 0, lastBarTime ?? 0);
  const created = utcMsToBroker(bot.createdAtMs, offset);
  const lastEnd = Math.max(lastBar + span, created - (created % span));
  const hasAllBars = stopAt < lastEnd + span;
  const gap = before.length === 0 && !hasAllBars;
  // One without a price may be dated to the creation, because the journal has forgotten it.
  if (!checkpoint && (gap || !stop.price)) return null;

  const isComplete = hasAllBars || (bars.length > 0 && askedMs >= stop.atMs);
  if (isComplete && (stop.price || stopAt === lastEnd)) {
    // The bar of the last known price may be out of the site's reach.
    const price = stop.price ?? (lastBar === lastBarTime ? last : null);
    return { ...input, bars: before, gap, quote: price ? { price } : null };
  }
  return { ...input, bars: before, quote: null, events: events.filter((event) => event !== stop) };
}
