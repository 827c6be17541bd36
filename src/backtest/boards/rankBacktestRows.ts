/*
 * Orders the daily backtest's rows, either as a filtered board with places or as the markets of
 * one preset. Both go through the same comparison: the chosen figure first, then return, symbol
 * and preset to settle ties.
 */
import type { EngineId, Tier } from "../../engine/catalog";
import { byText, highestFirst, inTurn, lowestFirst, type Order } from "../../platform/sorting";
import { type BacktestRow, presetIdOf } from "../backtestRow";

export const BT_SORTS = ["return", "drawdown", "sharpe", "profitFactor", "winRate"] as const;
export type BtSort = (typeof BT_SORTS)[number];

/** A board has this many rows until all are asked for. */
export const TOP_SHOWN = 20;

export type RankedRow = BacktestRow & { rank: number };

const FIRST_KEYS: Record<BtSort, Order<BacktestRow>> = {
  // Calls every pair equal, since the return is the next key of the comparison anyway.
  return: () => 0,
  drawdown: lowestFirst((row) => row.metrics.maxDrawdownPct),
  sharpe: highestFirst((row) => row.metrics.sharpe),
  profitFactor: highestFirst((row) => row.metrics.profitFactor),
  winRate: highestFirst((row) => row.metrics.winRatePct),
};

const compareBacktestRows = (sort: BtSort) =>
  inTurn<BacktestRow>(
    FIRST_KEYS[sort],
    highestFirst((row) => row.metrics.totalReturnPct),
    byText((row) => row.symbol),
    byText((row) => row.preset),
  );

interface RowFilter {
  symbol: string;
  engine: EngineId | "all";
  style: Tier | "all";
  sort: BtSort;
}

/** The rows of a board, each with its place. */
export function rankBacktestRows(
  rows: BacktestRow[],
  { symbol, engine, style, sort }: RowFilter,
): RankedRow[] {
  // The filter makes a new array, so the sort doesn't reorder the caller's rows. Places are
  // counted after it, and rows with equal figures still get different ones.
  return rows
    .filter(
      (row) =>
        (symbol === "all" || row.symbol === symbol) &&
        (engine === "all" || row.engine === engine) &&
        (style === "all" || row.tier === style),
    )
    .sort(compareBacktestRows(sort))
    .map((row, index) => ({ ...row, rank: index + 1 }));
}

/** A preset's markets, the best first. */
export function presetMarketRows(rows: BacktestRow[], engine: EngineId, tier: Tier): BacktestRow[] {
  // Rows are matched by the preset id built here, such as "grid-balanced", not by their engine and
  // tier fields.
  const preset = presetIdOf(engine, tier);
  return rows.filter((row) => row.preset === preset).sort(compareBacktestRows("return"));
}
