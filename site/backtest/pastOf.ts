import type { BacktestDataset } from "../../src/backtest/datasets";
import type { BarClock } from "../../src/market/clock/barTime";
import { utcOf } from "../market/clock";

const DAY = 86_400;

interface Past {
  clock: BarClock;
  /** Where it begins for somebody who looks back from a moment. */
  since(now: number): number;
}

const PASTS: Record<BacktestDataset, Past> = {
  mt4: { clock: "broker", since: (now) => now - 300 * DAY },
  dukascopy: { clock: "utc", since: (now) => now - 365 * DAY },
  "dukascopy-all": { clock: "utc", since: () => Date.UTC(2003, 4, 5) / 1000 },
};

/** What a dataset holds of the seeded market's past, and how it tells the broker's times. */
export function pastOf(dataset: BacktestDataset, now: number) {
  const { clock, since } = PASTS[dataset];
  return { clock, since: since(now), toClock: clock === "utc" ? utcOf : (time: number) => time };
}
