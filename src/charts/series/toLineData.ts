/** A time in Unix seconds and a value, as the site sends its curves. */
export type CurvePoint = readonly [time: number, value: number];

export interface LinePoint {
  /** Unix seconds. */
  time: number;
  value: number;
}

/** Puts the points in order, one a second: the last that was given for it. */
export function toLineData(points: readonly CurvePoint[]): LinePoint[] {
  const bySecond = new Map<number, LinePoint>();
  const finite = points.filter(([time, value]) => Number.isFinite(time) && Number.isFinite(value));
  for (const [time, value] of finite.sort((a, b) => Math.floor(a[0]) - Math.floor(b[0]))) {
    bySecond.set(Math.floor(time), { time: Math.floor(time), value });
  }
  return [...bySecond.values()];
}
