/*
 * Makes backtest rows for tests from a preset's name, a symbol and just the figures that matter,
 * the rest being those read from empty metrics.
 */
import { ENGINE_IDS, TIERS } from "../engine/catalog";
import { asOneOf } from "../platform/fields";
import { type BacktestMetrics, type BacktestRow, readMetrics } from "./backtestRow";

/** A row of the daily backtest with some figures. */
export function rowOf(
  preset: string,
  symbol: string,
  metrics: Partial<BacktestMetrics> = {},
  days: number | null = 365,
): BacktestRow {
  // "trend-balanced" gives the engine and the tier; an unknown part falls back to grid or
  // balanced.
  const [engine, tier] = preset.split("-");
  return {
    symbol,
    preset,
    engine: asOneOf(engine, ENGINE_IDS) ?? "grid",
    tier: asOneOf(tier, TIERS) ?? "balanced",
    timeframe: "H1",
    period: { days },
    metrics: { ...readMetrics({}), ...metrics },
  };
}
