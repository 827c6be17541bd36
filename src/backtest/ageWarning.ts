import type { BacktestResultsList } from "./fetchBacktestList";

/** What a list says of itself. */
export type ListNotes = Pick<BacktestResultsList, "generatedAtUtc" | "stale" | "sample">;

const OLD_AFTER_HOURS = 48;

/** Warns of results that the site couldn't refresh, or that are days old. A sample is never old. */
export function ageWarning(
  { stale, sample, generatedAtUtc }: ListNotes,
  nowMs: number,
): "stale" | "old" | null {
  if (stale) return "stale";
  const hours = (nowMs / 1000 - generatedAtUtc) / 3600;
  return generatedAtUtc > 0 && !sample && hours > OLD_AFTER_HOURS ? "old" : null;
}
