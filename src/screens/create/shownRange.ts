import type { ChartRange, RangeCapability } from "../../market/ranges";

/** The chosen range where it has enough bars; else a day, or the shortest one that has. */
export function shownRange(
  ranges: readonly Pick<RangeCapability, "range" | "sufficient">[],
  chosen: ChartRange,
): ChartRange {
  const usable = ranges.filter((row) => row.sufficient).map((row) => row.range);
  const wanted = [chosen, "1D" as const].find((range) => usable.includes(range));
  return wanted ?? usable[0] ?? chosen;
}
