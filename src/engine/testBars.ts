/*
 * Generates repeatable price bars from a seed: each bar starts from the previous close, and the
 * same arguments give the same series.
 */
import type { PriceBar } from "../market/bars/candle";
import { roundTo } from "../platform/roundTo";

/** Hourly bars of a seeded random walk with gaps, for tests and benchmarks. */
export function walkBars(count: number, seed: number, swing = 0.004): PriceBar[] {
  let state = seed;
  const random = () => {
    state = (state * 1_103_515_245 + 12_345) % 2 ** 31;
    return state / 2 ** 31;
  };
  let last = 2000;
  return Array.from({ length: count }, (_, i) => {
    // A gap takes a second draw, so adding or reordering draws changes the bars that follow. With
    // swing 0.02 a gap stays within 1% either way.
    const gap = random() < 0.2 ? (random() - 0.5) * swing : 0;
    const open = roundTo(last * (1 + gap), 2);
    const close = roundTo(open * (1 + (random() - 0.5) * swing), 2);
    const high = roundTo(Math.max(open, close) * (1 + (random() * swing) / 3), 2);
    const low = roundTo(Math.min(open, close) * (1 - (random() * swing) / 3), 2);
    last = close;
    return { time: (i + 1) * 3600, open, high, low, close };
  });
}
