import type { Candle } from "../../market/bars/candle";

interface Range {
  from: number;
  to: number;
}

/** Turns prices into heights and back; y counts downwards. */
export interface PriceScale {
  yOf(price: number): number;
  priceAt(y: number): number;
}

/** Puts the highest price at `top` and the lowest at `bottom`. */
export function priceScale(low: number, high: number, top: number, bottom: number): PriceScale {
  const perPrice = (bottom - top) / (high - low);
  return {
    yOf: (price) => top + (high - price) * perPrice,
    priceAt: (y) => high - (y - top) / perPrice,
  };
}

interface Extremes {
  /** Indexes of the bars with the lowest and the highest price. */
  lowest: number;
  highest: number;
  /** The largest one. */
  volume: number;
}

/** The extremes of the bars from `from` up to `to`. */
export function extremes(bars: readonly Candle[], { from, to }: Range): Extremes {
  const found = { lowest: from, highest: from, volume: 0 };
  let low = Number.POSITIVE_INFINITY;
  let high = Number.NEGATIVE_INFINITY;
  for (let i = from; i < to; i++) {
    const bar = bars[i];
    if (!bar) break;
    if (bar.low < low) {
      low = bar.low;
      found.lowest = i;
    }
    if (bar.high > high) {
      high = bar.high;
      found.highest = i;
    }
    if (bar.volume > found.volume) found.volume = bar.volume;
  }
  return found;
}

/** A span of prices made wide enough for some lines from `from` up to `to`. */
export function spanWith(
  lines: readonly (readonly (number | null)[])[],
  { from, to }: Range,
  low: number,
  high: number,
): [low: number, high: number] {
  let least = low;
  let most = high;
  for (const values of lines) {
    for (let i = from; i < to; i++) {
      const value = values[i] ?? low;
      if (value < least) least = value;
      if (value > most) most = value;
    }
  }
  return [least, most];
}

/** The prices to label between two heights: round ones, at least `gap` apart. */
export function priceMarks(
  scale: PriceScale,
  top: number,
  bottom: number,
  gap: number,
  digits: number,
): number[] {
  const high = scale.priceAt(top);
  const low = scale.priceAt(bottom);
  const step = Math.max(roundStep(((high - low) * gap) / (bottom - top)), 10 ** -digits);
  const first = Math.ceil(low / step);
  const count = Math.floor(high / step) - first + 1;
  return Array.from({ length: Math.max(count, 0) }, (_, i) => (first + i) * step);
}

/** The smallest of 1, 2 and 5 times a power of ten that isn't below `least`. */
function roundStep(least: number): number {
  const unit = 10 ** Math.floor(Math.log10(least));
  const times = [1, 2, 5].find((factor) => factor * unit >= least * (1 - 1e-9));
  return (times ?? 10) * unit;
}
