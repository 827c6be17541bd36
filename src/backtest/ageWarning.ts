import type { BacktestResultsList } from "./fetchBacktestList";

/** What a list says of itself. */
export type ListNotes = Pick<BacktestResultsList, "generatedAtUtc" | "stale" | "sample">;

const OLD_AFTER_HOURS = 48;
/** For lists that the site makes once a week. */
const OLD_WEEKLY_HOURS = 8 * 24;

/** Warns of results that the site couldn't refresh, or that are days old. A sample is never old. */
export function ageWarning(
  { stale, sample, generatedAtUtc }: ListNotes,
  nowMs: number,
  isWeekly = false,
): "stale" | "old" | null {
  if (stale) return "stale";
  const hours = (nowMs / 1000 - generatedAtUtc) / 3600;
  const isOld = hours > (isWeekly ? OLD_WEEKLY_HOURS : OLD_AFTER_HOURS);
  return generatedAtUtc > 0 && !sample && isOld ? "old" : null;
}
