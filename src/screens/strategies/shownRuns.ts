import type { BacktestResult } from "../../backtest/run/backtestResult";
import { TIERS, type Tier } from "../../engine/catalog";
import type { BarClock } from "../../market/clock/barTime";
import type { TierLoad } from "./useTierRun";

interface ShownRuns {
  runs: { tier: Tier; run: BacktestResult }[];
  /** Of the runs' times. */
  clock: BarClock;
  /** The first and the last bar of all of them. */
  period: [first: number, last: number] | null;
  /** Why there is no run to show. */
  lack: "loading" | "unavailable" | "empty" | null;
}

/** What a chart can show of the presets' runs so far. */
export function shownRuns(all: Record<Tier, TierLoad>): ShownRuns {
  const runs = TIERS.flatMap((tier) => {
    const run = all[tier];
    return run && run !== "missing" ? { tier, run } : [];
  });
  const firstBars = runs.flatMap(({ run }) => run.period.firstBar ?? []);
  const lastBars = runs.flatMap(({ run }) => run.period.lastBar ?? []);
  const hasPeriod = firstBars.length > 0 && lastBars.length > 0;
  const states = Object.values(all);
  const lack = states.includes(undefined)
    ? "loading"
    : states.includes(null)
      ? "unavailable"
      : "empty";
  return {
    runs,
    clock: runs[0]?.run.clock ?? "utc",
    period: hasPeriod ? [Math.min(...firstBars), Math.max(...lastBars)] : null,
    lack: runs.length > 0 ? null : lack,
  };
}
