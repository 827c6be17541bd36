import { Hono } from "hono";
import { BACKTEST_DATASETS, type BacktestDataset } from "../../src/backtest/datasets";
import {
  CANONICAL_SYMBOLS,
  type CanonicalSymbol,
  contractOf,
  isCanonicalSymbol,
} from "../../src/market/symbols";
import { asOneOf } from "../../src/platform/fields";
import { brokerNow, utcOf } from "../market/clock";
import { refuse } from "../refuse";
import type { Site } from "../site";
import { presetRuns } from "./presetRuns";

const DAY = 86_400;

/** "/api/backtest": the official presets on every symbol, run once a day by the app's own engine. */
export function backtestRoutes(site: Site): Hono {
  const app = new Hono();

  app.get("/results", async (c) => {
    const dataset = asOneOf(c.req.query("source"), BACKTEST_DATASETS);
    if (!dataset) refuse(400, "invalid_source");
    const now = brokerNow(site);
    const end = now - (now % DAY);
    const { symbol, preset } = c.req.query();
    if (!symbol && !preset) return c.json(await listOf(site, dataset, end));
    const runs = isCanonicalSymbol(symbol) ? await runsOf(site, dataset, symbol, end) : [];
    const result = runs.find((run) => run.preset === preset);
    return c.json({ ok: true, result: result ?? refuse(404, "not_found") });
  });

  return app;
}

async function listOf(site: Site, dataset: BacktestDataset, end: number) {
  const rows = [];
  // One symbol after the other, so that a request for a single run needn't wait for them all.
  for (const listed of CANONICAL_SYMBOLS) {
    for (const run of await runsOf(site, dataset, listed, end)) {
      const { symbol, preset, engine, tier, timeframe, period, metrics } = run;
      rows.push({ symbol, preset, engine, tier, timeframe, period, metrics });
    }
  }
  const spreads = CANONICAL_SYMBOLS.map((name) => [name, { spread: contractOf(name).spread }]);
  return {
    ok: true,
    rows,
    generatedAtUtc: utcOf(end),
    stale: false,
    sample: false,
    framework: "Halvoquin stand-in",
    spreads: Object.fromEntries(spreads),
  };
}

async function runsOf(site: Site, dataset: BacktestDataset, symbol: CanonicalSymbol, end: number) {
  const isMissing = site.scenario.backtests.missing.includes(symbol);
  return isMissing ? [] : presetRuns(dataset, symbol, end);
}
