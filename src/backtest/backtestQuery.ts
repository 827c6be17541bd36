import { ENGINE_IDS, type EngineId, TIERS, type Tier } from "../bots/catalog";
import { CANONICAL_SYMBOLS } from "../market/symbols";
import { inAnyCase } from "../platform/linkQuery";
import { BACKTEST_DATASETS, type BacktestDataset } from "./datasets";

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

/** The backtest page on a market and a preset. */
export function backtestHref(row: Omit<BacktestQuery, "source">, source: BacktestDataset): string {
  return `/backtest?${writeBacktestQuery({ ...row, source })}`;
}
