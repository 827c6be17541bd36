import type { BacktestDataset } from "../../src/backtest/datasets";
import { DEFAULT_INVESTMENT, presetsFor } from "../../src/engine/catalog";
import { engineTimeframe } from "../../src/engine/engineTimeframe";
import { SIM_NOTIONAL_USD } from "../../src/engine/simulation/simTerms";
import { type CanonicalSymbol, contractOf } from "../../src/market/symbols";
import { usdToQuote } from "../bots/runBots";
import { utcOf } from "../market/clock";
import { BacktestRun } from "./BacktestRun";
import { pastOf } from "./pastOf";
import { runThrough } from "./runThrough";

const DAY = 86_400;

const known = new Map<string, ReturnType<typeof runPresets>>();

/** Every official preset on a symbol, up to a day's beginning; worked out once and kept. */
export function presetRuns(dataset: BacktestDataset, symbol: CanonicalSymbol, end: number) {
  const key = `${dataset}:${symbol}:${end}`;
  const runs = known.get(key) ?? runPresets(dataset, symbol, end);
  known.set(key, runs);
  return runs;
}

async function runPresets(dataset: BacktestDataset, symbol: CanonicalSymbol, end: number) {
  const { clock, since, toClock } = pastOf(dataset, end);
  const investmentQuote = SIM_NOTIONAL_USD * usdToQuote(symbol, end);
  const tested = presetsFor().map(({ id, strategyId: engine, tier, params }) => {
    const timeframe = engineTimeframe(engine, params);
    const run = new BacktestRun({ symbol, engine, params, investmentQuote, timeframe });
    return { id, tier, run };
  });
  const runs = tested.map(({ run }) => run);
  await runThrough(symbol, runs, since, end);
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
    ...run.result(toClock),
  }));
}
