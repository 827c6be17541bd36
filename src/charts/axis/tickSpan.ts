const TOLERANCE = 1e-14;

/** What a step is divided by, in turns, to get the next finer round one. */
export type DividerCycle = readonly [number, number, number];

const FRACTION_CYCLE: DividerCycle = [2, 2.5, 2];

const CYCLES: readonly DividerCycle[] = [FRACTION_CYCLE, [2, 2, 2.5], [2.5, 2, 2]];

/** The finest round price step of at least `smallest`; steps never get finer than 1 / `base`. */
export function finestTickSpan(base: number, high: number, low: number, smallest: number): number {
  return Math.min(...CYCLES.map((cycle) => tickSpan(base, cycle, high, low, smallest)));
}

/** A round price step: a power of ten above the range, divided down by one cycle of dividers. */
export function tickSpan(
  base: number,
  cycle: DividerCycle,
  high: number,
  low: number,
  smallest: number,
): number {
  const finest = base === 0 ? 0 : 1 / base;
  const divideDown = (from: number, dividers: DividerCycle, until: number) => {
    let span = from;
    for (let turn = 0; span > finest + TOLERANCE && span >= until - TOLERANCE; turn++) {
      const divider = dividers[turn % dividers.length] as number;
      if (smallest * divider > span + TOLERANCE) break;
      span /= divider;
    }
    return span;
  };

  const start = 10 ** Math.max(0, Math.ceil(Math.log10(high - low)));
  const whole = Math.max(1, divideDown(start, cycle, 1));
  return whole > 1 + TOLERANCE ? whole : divideDown(whole, FRACTION_CYCLE, 0);
}
