/** A time point that may carry a label. */
export interface TickMark {
  /** Of the time point, from 0 for the oldest. */
  index: number;
  weight: number;
}

/**
 * Picks the points to label, at least `spacing` indexes apart: the heaviest first, lighter ones
 * where they still find room.
 */
export function buildTickMarks(weights: readonly number[], spacing: number): TickMark[] {
  const levels = [...new Set(weights)].sort((a, b) => b - a);
  let marks: TickMark[] = [];
  for (const level of levels) {
    const heavier = marks;
    let next = 0;
    marks = [];
    for (const [index, weight] of weights.entries()) {
      const after = heavier[next];
      const before = marks.at(-1);
      if (after?.index === index) {
        marks.push(after);
        next++;
      } else if (
        weight === level &&
        (!after || after.index - index >= spacing) &&
        (!before || index - before.index >= spacing)
      ) {
        marks.push({ index, weight });
      }
    }
  }
  return marks;
}
