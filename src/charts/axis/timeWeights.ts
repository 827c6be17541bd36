/** How important a border of the calendar or the clock is; the higher, the sooner it gets a label. */
export const TickMarkWeight = {
  LessThanSecond: 0,
  Second: 10,
  Minute1: 20,
  Minute5: 21,
  Minute30: 22,
  Hour1: 30,
  Hour3: 31,
  Hour6: 32,
  Hour12: 33,
  Day: 50,
  Month: 60,
  Year: 70,
} as const;

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

const CLOCK_BORDERS = [
  [12 * HOUR, TickMarkWeight.Hour12],
  [6 * HOUR, TickMarkWeight.Hour6],
  [3 * HOUR, TickMarkWeight.Hour3],
  [HOUR, TickMarkWeight.Hour1],
  [30 * MINUTE, TickMarkWeight.Minute30],
  [5 * MINUTE, TickMarkWeight.Minute5],
  [MINUTE, TickMarkWeight.Minute1],
  [SECOND, TickMarkWeight.Second],
] as const;

/** The most important border between two instants in milliseconds, on the calendar of UTC. */
export function weightByTime(current: number, previous: number): number {
  const crosses = (period: number) =>
    Math.floor(current / period) !== Math.floor(previous / period);
  if (crosses(DAY)) return dateWeight(new Date(current), new Date(previous));
  for (const [period, weight] of CLOCK_BORDERS) if (crosses(period)) return weight;
  return TickMarkWeight.LessThanSecond;
}

function dateWeight(current: Date, previous: Date): number {
  if (current.getUTCFullYear() !== previous.getUTCFullYear()) return TickMarkWeight.Year;
  if (current.getUTCMonth() !== previous.getUTCMonth()) return TickMarkWeight.Month;
  return TickMarkWeight.Day;
}

/**
 * The weight of each time (Unix seconds) against the one before it; the first is weighed
 * against a time that would lie one average step earlier.
 */
export function timeWeights(times: readonly number[]): number[] {
  const first = times[0] ?? 0;
  const last = times.at(-1) ?? 0;
  const step = Math.ceil((last - first) / (times.length - 1));
  return times.map((time, index) => {
    if (times.length === 1) return TickMarkWeight.LessThanSecond;
    return weightByTime(time * SECOND, (times[index - 1] ?? first - step) * SECOND);
  });
}
