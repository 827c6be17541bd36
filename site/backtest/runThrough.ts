import { setImmediate } from "node:timers/promises";
import { BAR_SECONDS } from "../../src/market/bars/timeframes";
import type { CanonicalSymbol } from "../../src/market/symbols";
import { barsByDay } from "../market/priceBars";
import type { BacktestRun } from "./BacktestRun";

/** How long this work may keep other requests waiting. */
const TURN_MS = 10;

let turnBegan = 0;

/** Steps runs on one symbol through the market's past. */
export async function runThrough(
  symbol: CanonicalSymbol,
  runs: BacktestRun[],
  from: number,
  to: number,
): Promise<void> {
  for (const timeframe of new Set(runs.map((run) => run.setup.timeframe))) {
    const stepped = runs.filter((run) => run.setup.timeframe === timeframe);
    for (const bars of barsByDay(symbol, BAR_SECONDS[timeframe], from, to)) {
      for (const run of stepped) for (const bar of bars) run.step(bar);
      if (performance.now() - turnBegan < TURN_MS) continue;
      await setImmediate();
      turnBegan = performance.now();
    }
  }
}
