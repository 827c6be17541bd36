import type { EngineId, Tier } from "../../engine/catalog";
import type { BacktestRow } from "../backtestRow";
import { largest, present } from "../median";
import { summariseTier, type TierSummary } from "../strategyBacktest";
import { presetMarketRows } from "./rankBacktestRows";

/** A preset over all markets, as the boards show it. */
export interface PresetFigures extends TierSummary {
  /** All markets, those without a return too. */
  symbols: number;
  days: number | null;
  /** On all markets together. */
  trades: number | null;
}

/** Null when the rows have nothing of the preset. */
export function presetFigures(
  rows: BacktestRow[],
  engine: EngineId,
  tier: Tier,
): PresetFigures | null {
  const markets = presetMarketRows(rows, engine, tier);
  if (markets.length === 0) return null;
  const trades = present(markets.map((row) => row.metrics.trades));
  return {
    ...summariseTier(tier, markets),
    symbols: markets.length,
    days: largest(markets.map((row) => row.period.days)),
    trades: trades.length > 0 ? trades.reduce((sum, count) => sum + count, 0) : null,
  };
}
