import type { BacktestResultsList } from "./fetchBacktestList";

const OLD_AFTER_HOURS = 48;

/** The text that warns of results that the site couldn't refresh, or that are days old. */
export function ageWarning(
  { stale, generatedAtUtc }: Pick<BacktestResultsList, "stale" | "generatedAtUtc">,
  nowMs = Date.now(),
): "backtest.stale" | "backtest.old" | null {
  if (stale) return "backtest.stale";
  const isOld = generatedAtUtc > 0 && ageHours(generatedAtUtc, nowMs) > OLD_AFTER_HOURS;
  return isOld ? "backtest.old" : null;
}

function ageHours(utcSeconds: number, nowMs: number): number {
  return (nowMs / 1000 - utcSeconds) / 3600;
}
