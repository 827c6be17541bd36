import { pathThrough } from "../pathThrough";
import type { CurvePoint } from "./toLineData";

/** The drawing is stretched to its place, so only its proportions count. */
export const CURVE_WIDTH = 600;

const PADDING = 4;

interface EquityCurve {
  path: string;
  /** Where the value 0 lies; it is always in view. */
  zeroY: number;
  last: number;
}

/** Scales a bot's returns into a drawing. Points lie by their time, so a closed market is a gap. */
export function equityCurve(points: readonly CurvePoint[], height: number): EquityCurve {
  const times = rangeOf(points.map(([time]) => time));
  const values = rangeOf([0, ...points.map(([, value]) => value)]);
  const yOf = (value: number) =>
    height - PADDING - ((value - values.low) / values.span) * (height - 2 * PADDING);
  const places = points.map(([time, value]) => ({
    x: ((time - times.low) / times.span) * CURVE_WIDTH,
    y: yOf(value),
  }));
  return {
    path: pathThrough(places),
    zeroY: yOf(0),
    last: points.at(-1)?.[1] ?? 0,
  };
}

function rangeOf(numbers: readonly number[]): { low: number; span: number } {
  const low = numbers.reduce((least, number) => Math.min(least, number), Number.POSITIVE_INFINITY);
  const high = numbers.reduce((most, number) => Math.max(most, number), Number.NEGATIVE_INFINITY);
  return { low, span: high - low || 1 };
}
