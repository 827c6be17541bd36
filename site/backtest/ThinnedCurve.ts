import { roundTo } from "../../src/platform/roundTo";

const MOST_POINTS = 800;

/** A curve that keeps every point at first, and ever fewer of them as it grows. */
export class ThinnedCurve {
  private kept: [time: number, value: number][] = [];
  private latest: [time: number, value: number] | null = null;
  private count = 0;
  private stride = 1;

  add(time: number, value: number): void {
    this.latest = [time, value];
    if (this.count++ % this.stride !== 0) return;
    this.kept.push(this.latest);
    if (this.kept.length <= MOST_POINTS) return;
    this.kept = this.kept.filter((_, index) => index % 2 === 0);
    this.stride *= 2;
  }

  /** The last point is always among them. */
  points(toClock: (time: number) => number): [time: number, value: number][] {
    const isWhole = this.kept.at(-1) === this.latest;
    const points = this.latest && !isWhole ? [...this.kept, this.latest] : this.kept;
    return points.map(([time, value]) => [toClock(time), roundTo(value, 2)]);
  }
}
