import type { EngineId } from "../../engine/catalog";
import type { SummaryOrder } from "../../engine/simulation/simPast";
import type { SimPosition } from "../../engine/simulation/sumUp";
import { brokerToUtc, mt4OffsetSec } from "../../market/clock/brokerClock";
import { ATR_PERIOD, BREAKOUT_RECENT, CHANNEL_BARS } from "../../market/regime/regime";
import type { RegimeReading } from "../../market/regime/regimeReadings";
import type { Locale, MessageCatalog, Translate } from "../../messages/catalogs";
import { formatSignedPct, utcDayClock } from "../../ui/format";

const HOUR = 3600;

/** How the assistant's note writes things. */
export interface NoteWords {
  t: Translate;
  locale: Locale;
  say(
    text: keyof MessageCatalog["botDetail"]["assistant"],
    values?: Record<string, string | number>,
  ): string;
  price(price: number): string;
}

/** What kind of market the last hourly bars show. */
export function readingLines(
  { t, say, locale }: NoteWords,
  { symbol, metrics, fit, lastBarTime }: RegimeReading,
  engine: EngineId,
): string[] {
  const lines: string[] = [];
  if (metrics) {
    const { netMovePct, lookback, atrPct, atrVsMedian, bars, breakout } = metrics;
    const move = signedPct(netMovePct);
    lines.push(say("lineMove", { symbol, move, bars: lookback }));
    const ratio = atrVsMedian.toFixed(1);
    const values = { atrPct: unsignedPct(atrPct), ratio, bars: bars - ATR_PERIOD };
    lines.push(say("lineVolatility", values));
    if (breakout) {
      const line = breakout === "up" ? "lineBreakoutUp" : "lineBreakoutDown";
      lines.push(say(line, { recent: BREAKOUT_RECENT, channel: CHANNEL_BARS }));
    }
  }
  const score = fit?.[engine];
  if (score !== undefined) {
    lines.push(say("lineFit", { engine: t(`strategy.${engine}.shortName`), fit: score }));
  }
  if (metrics && lastBarTime) {
    const closedUtc = brokerToUtc(lastBarTime + HOUR, mt4OffsetSec);
    lines.push(say("lineSource", { bars: metrics.bars, time: utcDayClock(closedUtc, locale) }));
  }
  return lines;
}

/** Where the price lies against a grid's range. */
export function rangeLine(
  { say, price: write }: NoteWords,
  { lower, upper }: { lower: number; upper: number },
  price: number | null,
): string {
  const bounds = { lower: write(lower), upper: write(upper) };
  if (price === null) return say("lineRange", bounds);
  if (price > upper) {
    return say("lineRangeAbove", { ...bounds, pct: unsignedPct((price / upper - 1) * 100) });
  }
  if (price < lower) {
    return say("lineRangeBelow", { ...bounds, pct: unsignedPct((1 - price / lower) * 100) });
  }
  const way = Math.round(((price - lower) / (upper - lower)) * 100);
  const isAtBound = price === lower || price === upper;
  return say("lineRangeInside", {
    ...bounds,
    pos: isAtBound ? way : Math.min(99, Math.max(1, way)),
  });
}

/** The resting orders next to the price; one right at it counts as below. */
export function ordersLine(
  { say, price: write }: NoteWords,
  orders: SummaryOrder[],
  price: number,
): string | null {
  const prices = orders.map((order) => order.price).filter((other) => other > 0);
  const below = Math.max(...prices.filter((other) => other <= price));
  const above = Math.min(...prices.filter((other) => other > price));
  const values = {
    below: write(below),
    belowPct: unsignedPct((below / price - 1) * 100),
    above: write(above),
    abovePct: unsignedPct((above / price - 1) * 100),
  };
  if (Number.isFinite(below) && Number.isFinite(above)) return say("lineOrdersBoth", values);
  if (Number.isFinite(below)) return say("lineOrderBelow", values);
  return Number.isFinite(above) ? say("lineOrderAbove", values) : null;
}

export function positionsLine({ say }: NoteWords, positions: SimPosition[]): string {
  const count = positions.length;
  if (count === 0) return say("lineNoPositions");
  const long = positions.filter((position) => position.direction === "long").length;
  return say("linePositions", { count, long, short: count - long });
}

/** Without a sign where the figure rounds to zero. */
function signedPct(value: number): string {
  const rounded = Math.round(value * 100) / 100;
  return rounded === 0 ? "0.00%" : formatSignedPct(rounded);
}

function unsignedPct(value: number): string {
  const size = Math.abs(value);
  return size > 0 && size < 0.005 ? "<0.01%" : `${size.toFixed(2)}%`;
}
