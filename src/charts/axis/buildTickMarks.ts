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
  let marks: TickMark[] = [];
  for (const [weight, indexes] of indexesByWeight(weights)) {
    const heavier = marks;
    let next = 0;
    marks = [];
    for (const index of indexes) {
      for (let mark = heavier[next]; mark && mark.index < index; mark = heavier[next]) {
        marks.push(mark);
        next++;
      }
      const before = marks.at(-1);
      const after = heavier[next];
      const hasRoom =
        (!before || index - before.index >= spacing) && (!after || after.index - index >= spacing);
      if (hasRoom) marks.push({ index, weight });
    }
    marks.push(...heavier.slice(next));
  }
  return marks;
}

/** From the heaviest to the lightest. */
function indexesByWeight(weights: readonly number[]): [weight: number, indexes: number[]][] {
  const groups = new Map<number, number[]>();
  weights.forEach((weight, index) => {
    const group = groups.get(weight);
    if (group) group.push(index);
    else groups.set(weight, [index]);
  });
  return [...groups].sort(([a], [b]) => b - a);
}
