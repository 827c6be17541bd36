import type { BarClock } from "../../src/backtest/backtestResult";
import type { BacktestDataset } from "../../src/backtest/datasets";
import { DEFAULT_INVESTMENT, presetsFor } from "../../src/bots/catalog";
import { engineTimeframe } from "../../src/bots/engine/engineTimeframe";
import { SIM_NOTIONAL_USD } from "../../src/bots/simulation/simCheckpoint";
import { type CanonicalSymbol, contractOf } from "../../src/market/symbols";
import { usdToQuote } from "../bots/runBots";
import { utcOf } from "../market/clock";
import { BacktestRun } from "./BacktestRun";
import { runThrough } from "./runThrough";

const DAY = 86_400;

/** What each dataset holds of the seeded market's past, and the clock that it tells times on. */
const DATASETS: Record<BacktestDataset, { clock: BarClock; since(end: number): number }> = {
  mt4: { clock: "broker", since: (end) => end - 300 * DAY },
  dukascopy: { clock: "utc", since: (end) => end - 365 * DAY },
  "dukascopy-all": { clock: "utc", since: () => Date.UTC(2003, 4, 5) / 1000 },
};

const known = new Map<string, ReturnType<typeof runPresets>>();

/** Every official preset on a symbol, up to a day's beginning; worked out once and kept. */
export function presetRuns(dataset: BacktestDataset, symbol: CanonicalSymbol, end: number) {
  const key = `${dataset}:${symbol}:${end}`;
  const runs = known.get(key) ?? runPresets(dataset, symbol, end);
  known.set(key, runs);
  return runs;
}

async function runPresets(dataset: BacktestDataset, symbol: CanonicalSymbol, end: number) {
  const { clock, since } = DATASETS[dataset];
  const investmentQuote = SIM_NOTIONAL_USD * usdToQuote(symbol, end);
  const tested = presetsFor().map(({ id, strategyId: engine, tier, params }) => {
    const timeframe = engineTimeframe(engine, params);
    const run = new BacktestRun({ symbol, engine, params, investmentQuote, timeframe });
    return { id, tier, run };
  });
  const runs = tested.map(({ run }) => run);
  await runThrough(symbol, runs, since(end), end);
  return tested.map(({ id, tier, run }) => ({
    preset: id,
    tier,
    clock,
    investmentUsd: DEFAULT_INVESTMENT,
    assumptions: {
      spread: contractOf(symbol).spread,
      spreadBasis: "measured",
      // A quote every two seconds of the last day.
      spreadQuotes: 43_200,
      spreadFromUtc: utcOf(end - DAY),
      spreadToUtc: utcOf(end),
    },
    ...run.result(clock === "utc" ? utcOf : (time) => time),
  }));
}
