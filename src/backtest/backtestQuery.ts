import { ENGINE_IDS, type EngineId, TIERS, type Tier } from "../engine/catalog";
import { CANONICAL_SYMBOLS } from "../market/symbols";
import type { AppLink } from "../platform/appLink";
import { inAnyCase, withQuery } from "../platform/router/linkQuery";
import { BACKTEST_DATASETS, type BacktestDataset, STRATEGY_BACKTEST_SOURCE } from "./datasets";

/** Which daily backtest the backtest page shows. Its link always says all of it. */
export interface BacktestQuery {
  source: BacktestDataset;
  symbol: string;
  engine: EngineId;
  tier: Tier;
}

export function parseBacktestQuery(query: URLSearchParams) {
  return {
    source: inAnyCase(query.get("source"), BACKTEST_DATASETS) ?? "mt4",
    symbol: inAnyCase(query.get("symbol"), CANONICAL_SYMBOLS) ?? "XAUUSD",
    engine: inAnyCase(query.get("engine"), ENGINE_IDS) ?? "grid",
    tier: inAnyCase(query.get("preset"), TIERS) ?? "balanced",
  } satisfies BacktestQuery;
}

export function writeBacktestQuery({ source, symbol, engine, tier }: BacktestQuery): string {
  return `${new URLSearchParams({ source, symbol, engine, preset: tier })}`;
}

/** What the backtest page is to show; it fills in what is left out. */
interface BacktestLink {
  symbol?: string;
  engine?: EngineId | null;
  tier?: Tier;
}

/** The backtest page on a market and a preset. */
export function backtestHref(
  { symbol, engine, tier }: BacktestLink,
  source: BacktestDataset = STRATEGY_BACKTEST_SOURCE,
): AppLink {
  return withQuery("/backtest", { source, symbol, engine, preset: tier });
}
