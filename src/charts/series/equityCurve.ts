import { pathThrough } from "../pathThrough";
import { rangeOf } from "../rangeOf";
import type { CurvePoint } from "./toLineData";

/** The drawing is stretched to its place, so only its proportions count. */
export const CURVE_WIDTH = 600;

const PADDING = 4;

interface EquityCurve {
  path: string;
  /** Where the value 0 lies; it is always in view. */
  zeroY: number;
  last: number;
  /** Where a time lies. */
  xOf(time: number): number;
}

/** Scales a bot's returns into a drawing. Points lie by their time, so a closed market is a gap. */
export function equityCurve(points: readonly CurvePoint[], height: number): EquityCurve {
  const times = rangeOf(points.map(([time]) => time));
  const values = rangeOf([0, ...points.map(([, value]) => value)]);
  const xOf = (time: number) => ((time - times.low) / (times.high - times.low || 1)) * CURVE_WIDTH;
  const yOf = (value: number) => {
    const share = (value - values.low) / (values.high - values.low || 1);
    return height - PADDING - share * (height - 2 * PADDING);
  };
  return {
    path: pathThrough(points.map(([time, value]) => ({ x: xOf(time), y: yOf(value) }))),
    zeroY: yOf(0),
    last: points.at(-1)?.[1] ?? 0,
    xOf,
  };
}
