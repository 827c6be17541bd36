const FINEST = 0.01;
const TOLERANCE = 1e-14;

/** What a step is divided by, in turns, to get the next finer round one. */
type DividerCycle = readonly [number, number, number];

const FRACTION_CYCLE: DividerCycle = [2, 2.5, 2];

const CYCLES: readonly DividerCycle[] = [FRACTION_CYCLE, [2, 2, 2.5], [2.5, 2, 2]];

/** The finest round step of at least `smallest` for the marks between two prices. */
export function tickSpan(high: number, low: number, smallest: number): number {
  const start = 10 ** Math.max(0, Math.ceil(Math.log10(high - low)));
  return Math.min(
    ...CYCLES.map((cycle) => {
      const whole = Math.max(1, divideDown(start, cycle, smallest, 1));
      return whole > 1 ? whole : divideDown(whole, FRACTION_CYCLE, smallest, FINEST);
    }),
  );
}

/** Divides a span for as long as it lies above `end` and stays large enough. */
function divideDown(start: number, cycle: DividerCycle, smallest: number, end: number): number {
  let span = start;
  for (let turn = 0; span > end + TOLERANCE; turn++) {
    const divider = cycle[turn % cycle.length] as number;
    if (smallest * divider > span + TOLERANCE) break;
    span /= divider;
  }
  return span;
}
