import type { EngineId, Tier } from "../../bots/catalog";
import type { BacktestMetrics, BacktestRow } from "../backtestRow";
import { largest, median, present } from "../median";
import { presetMarketRows } from "./rankBacktestRows";

/** A preset over all markets, as the boards show it. */
export interface PresetFigures {
  /** All markets, those without a return too. */
  symbols: number;
  profitable: number;
  medianReturnPct: number | null;
  best: { symbol: string; totalReturnPct: number } | null;
  worstDrawdownPct: number | null;
  days: number | null;
  /** On all markets together. */
  trades: number | null;
  timeframe: string | null;
}

/** Null when the rows have nothing of the preset. */
export function presetFigures(
  rows: BacktestRow[],
  engine: EngineId,
  tier: Tier,
): PresetFigures | null {
  const markets = presetMarketRows(rows, engine, tier);
  const [first] = markets;
  if (!first) return null;
  const figures = (name: keyof BacktestMetrics) => markets.map((row) => row.metrics[name]);
  const returns = present(figures("totalReturnPct"));
  const trades = present(figures("trades"));
  const [highest] = returns;
  return {
    symbols: markets.length,
    profitable: returns.filter((value) => value > 0).length,
    medianReturnPct: median(returns),
    best: highest === undefined ? null : { symbol: first.symbol, totalReturnPct: highest },
    worstDrawdownPct: largest(figures("maxDrawdownPct")),
    days: largest(markets.map((row) => row.period.days)),
    trades: trades.length > 0 ? trades.reduce((sum, count) => sum + count, 0) : null,
    timeframe: first.timeframe,
  };
}
