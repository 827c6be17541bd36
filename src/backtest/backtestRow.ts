import { ENGINE_IDS, type EngineId, type Preset, TIERS, type Tier } from "../engine/catalog";
import { CANONICAL_SYMBOLS } from "../market/symbols";
import { asNumber, asRecord, asText } from "../platform/fields";
import { oneOf, recordReader } from "../platform/recordReader";

/** What a run came to; a figure that it doesn't have is null. Shares are in percent. */
export interface BacktestMetrics {
  /** Over the whole period. */
  totalReturnPct: number | null;
  /** Above 0. */
  maxDrawdownPct: number | null;
  annualReturnPct: number | null;
  winRatePct: number | null;
  trades: number | null;
  profitFactor: number | null;
  sharpe: number | null;
  exposurePct: number | null;
}

/** One official preset on one market, as the site's daily backtest lists it. */
export interface BacktestRow {
  symbol: string;
  preset: string;
  engine: EngineId;
  tier: Tier;
  timeframe: string | null;
  period: { days: number | null };
  metrics: BacktestMetrics;
}

export function presetIdOf(engine: EngineId, tier: Tier): Preset["id"] {
  return `${engine}-${tier}`;
}

/** The official presets, in the order of tables. */
export const BACKTEST_PRESET_IDS = ENGINE_IDS.flatMap((engine) =>
  TIERS.map((tier) => presetIdOf(engine, tier)),
);

export function readMetrics(value: unknown): BacktestMetrics {
  const figures = asRecord(value);
  return {
    totalReturnPct: asNumber(figures?.totalReturnPct),
    maxDrawdownPct: asNumber(figures?.maxDrawdownPct),
    annualReturnPct: asNumber(figures?.annualReturnPct),
    winRatePct: asNumber(figures?.winRatePct),
    trades: asNumber(figures?.trades),
    profitFactor: asNumber(figures?.profitFactor),
    sharpe: asNumber(figures?.sharpe),
    exposurePct: asNumber(figures?.exposurePct),
  };
}

export const readBacktestRow: (value: unknown) => BacktestRow | null = recordReader(
  {
    // Links to a market that the app doesn't know would open gold.
    symbol: oneOf(CANONICAL_SYMBOLS),
    preset: asText,
    engine: oneOf(ENGINE_IDS),
    tier: oneOf(TIERS),
    period: recordReader({}, { days: asNumber }),
    metrics: (value) => asRecord(value) && readMetrics(value),
  },
  { timeframe: asText },
);
