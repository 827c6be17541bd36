import { roundTo } from "../../src/platform/roundTo";

const MOST_POINTS = 800;

type Point = [time: number, value: number];

/**
 * A curve that keeps every point at first, and ever fewer of them as it grows. Its lowest, its highest
 * and its last point always stay.
 */
export class ThinnedCurve {
  private kept: Point[] = [];
  private lowest: Point | undefined;
  private highest: Point | undefined;
  private latest: Point | undefined;
  private count = 0;
  private stride = 1;

  add(time: number, value: number): void {
    const point: Point = [time, value];
    this.latest = point;
    if (!this.lowest || value < this.lowest[1]) this.lowest = point;
    if (!this.highest || value > this.highest[1]) this.highest = point;
    if (this.count++ % this.stride !== 0) return;
    this.kept.push(point);
    if (this.kept.length <= MOST_POINTS) return;
    this.kept = this.kept.filter((_, index) => index % 2 === 0);
    this.stride *= 2;
  }

  points(toClock: (time: number) => number): Point[] {
    const marked = [this.lowest, this.highest, this.latest].filter((point) => point !== undefined);
    return [...new Set([...this.kept, ...marked])]
      .sort(([a], [b]) => a - b)
      .map(([time, value]) => [toClock(time), roundTo(value, 2)]);
  }
}
