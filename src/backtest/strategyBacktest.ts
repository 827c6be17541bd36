import { ENGINE_IDS, type EngineId, type FormTier, TIERS, type Tier } from "../engine/catalog";
import type { Answer } from "../platform/requests/askAgain";
import { byText, highestFirst, inTurn } from "../platform/sorting";
import type { ListNotes } from "./ageWarning";
import type { BacktestMetrics, BacktestRow } from "./backtestRow";
import { largest, median, present } from "./median";

/** One tier of an engine over all markets. */
export interface TierSummary {
  tier: Tier;
  /** Markets with a return. */
  symbols: number;
  /** Those of them that gained. */
  profitable: number;
  medianReturnPct: number | null;
  worstDrawdownPct: number | null;
  best: { symbol: string; totalReturnPct: number } | null;
  timeframe: string | null;
  medianTrades: number | null;
  medianWinRatePct: number | null;
}

/** One tier of an engine on one market. */
export interface MarketResult extends BacktestMetrics {
  symbol: string;
  timeframe: string | null;
}

/** What pages show beside the strategies, made of one source's daily backtest. */
export interface StrategyBacktest extends ListNotes {
  /** Each engine's tiers, in the catalog's order. */
  summaries: Record<EngineId, TierSummary[]>;
  /** The best market first. */
  markets: Record<EngineId, Record<Tier, MarketResult[]>>;
  days: number | null;
  symbols: number;
}

export function buildStrategyBacktest(
  rows: BacktestRow[],
  { generatedAtUtc, stale, sample }: ListNotes,
): StrategyBacktest {
  return {
    summaries: forEach(ENGINE_IDS, (engine) => summariseEngine(rows, engine)),
    markets: forEach(ENGINE_IDS, (engine) => marketResults(rows, engine)),
    days: coveredDays(rows),
    symbols: symbolCount(rows),
    generatedAtUtc,
    stale,
    sample,
  };
}

export function summariseEngine(rows: BacktestRow[], engine: EngineId): TierSummary[] {
  return TIERS.map((tier) => summariseTier(tier, rowsOf(rows, engine, tier)));
}

/** A tier by the rows that an engine has of it. */
export function summariseTier(tier: Tier, rows: BacktestRow[]): TierSummary {
  const figures = (name: keyof BacktestMetrics) => rows.map((row) => row.metrics[name]);
  const returns = present(figures("totalReturnPct"));
  const highest = largest(returns);
  const best = rows.find((row) => row.metrics.totalReturnPct === highest);
  return {
    tier,
    symbols: returns.length,
    profitable: returns.filter((value) => value > 0).length,
    medianReturnPct: median(returns),
    worstDrawdownPct: largest(figures("maxDrawdownPct")),
    best: best && highest !== null ? { symbol: best.symbol, totalReturnPct: highest } : null,
    timeframe: rows[0]?.timeframe ?? null,
    medianTrades: median(figures("trades")),
    medianWinRatePct: median(figures("winRatePct")),
  };
}

export function marketResults(rows: BacktestRow[], engine: EngineId): Record<Tier, MarketResult[]> {
  return forEach(TIERS, (tier) =>
    rowsOf(rows, engine, tier)
      .map(({ symbol, timeframe, metrics }) => ({ symbol, timeframe, ...metrics }))
      .sort(bestMarketFirst),
  );
}

const bestMarketFirst = inTurn<MarketResult>(
  highestFirst((market) => market.totalReturnPct),
  byText((market) => market.symbol),
);

/** The longest tested period in whole days. */
export function coveredDays(rows: BacktestRow[]): number | null {
  const days = largest(rows.map((row) => row.period.days));
  return days === null ? null : Math.round(days);
}

export function symbolCount(rows: BacktestRow[]): number {
  return new Set(rows.map((row) => row.symbol)).size;
}

/** Null while there is none, and for settings of the user's own. */
export function tierSummary(
  backtest: Answer<StrategyBacktest>,
  engine: EngineId,
  tier: FormTier,
): TierSummary | null {
  return backtest?.summaries[engine].find((summary) => summary.tier === tier) ?? null;
}

function rowsOf(rows: BacktestRow[], engine: EngineId, tier: Tier): BacktestRow[] {
  return rows.filter((row) => row.engine === engine && row.tier === tier);
}

function forEach<Name extends string, T>(
  names: readonly Name[],
  make: (name: Name) => T,
): Record<Name, T> {
  return Object.fromEntries(names.map((name) => [name, make(name)])) as Record<Name, T>;
}
