import type { Preset } from "../../engine/catalog";
import type { FitScores } from "../../market/regime/regime";
import { byText, highestFirst, inTurn, lowestFirst, type Order } from "../../platform/sorting";
import type { BacktestRow } from "../backtestRow";
import { type PresetFigures, presetFigures } from "./presetFigures";

export const LEADERBOARD_KINDS = ["return", "stability"] as const;
export type LeaderboardKind = (typeof LEADERBOARD_KINDS)[number];

/** An official preset on a board. */
export interface LeaderboardEntry extends Pick<Preset, "strategyId" | "tier" | "params"> {
  presetId: Preset["id"];
  /** Null when the backtest has nothing of the preset. */
  figures: PresetFigures | null;
  /** Null for an entry that the board can't place. */
  rank: number | null;
  /** On the board of regime fit: how well the engine suits the market, and how it did there. */
  fitScore: number | null;
  marketReturnPct: number | null;
}

type FigureOf = (entry: LeaderboardEntry) => number | null;

const medianReturn: FigureOf = (entry) => entry.figures?.medianReturnPct ?? null;
const worstDrawdown: FigureOf = (entry) => entry.figures?.worstDrawdownPct ?? null;
const fitScore: FigureOf = (entry) => entry.fitScore;
const marketReturn: FigureOf = (entry) => entry.marketReturnPct;

/** The presets by how they did over all markets. */
export function rankPresetBoard(
  rows: BacktestRow[],
  presets: Preset[],
  kind: LeaderboardKind,
): LeaderboardEntry[] {
  const entries = presets.map((preset) => entryOf(rows, preset));
  return kind === "return"
    ? placed(entries, medianReturn, highestFirst(medianReturn), lowestFirst(worstDrawdown))
    : placed(entries, worstDrawdown, lowestFirst(worstDrawdown), highestFirst(medianReturn));
}

/** The presets by how their engine fits a symbol's market now, then by how they did there. */
export function rankFitBoard(
  rows: BacktestRow[],
  presets: Preset[],
  fit: Partial<FitScores> | null,
  symbol: string,
): LeaderboardEntry[] {
  const entries = presets.map((preset) => {
    const row = rows.find((held) => held.preset === preset.id && held.symbol === symbol);
    return {
      ...entryOf(rows, preset),
      fitScore: fit?.[preset.strategyId] ?? null,
      marketReturnPct: row?.metrics.totalReturnPct ?? null,
    };
  });
  return placed(entries, fitScore, highestFirst(fitScore), highestFirst(marketReturn));
}

function entryOf(rows: BacktestRow[], preset: Preset): LeaderboardEntry {
  const { id, strategyId, tier, params } = preset;
  const figures = presetFigures(rows, strategyId, tier);
  return {
    presetId: id,
    strategyId,
    tier,
    params,
    figures,
    rank: null,
    fitScore: null,
    marketReturnPct: null,
  };
}

/** The entries that have the board's figure in their order, then the others, which have no rank. */
function placed(
  entries: LeaderboardEntry[],
  figure: FigureOf,
  ...orders: Order<LeaderboardEntry>[]
): LeaderboardEntry[] {
  const order = inTurn(
    ...orders,
    byText((entry) => entry.presetId),
  );
  const ranked = entries.filter((entry) => figure(entry) !== null).sort(order);
  const others = entries.filter((entry) => figure(entry) === null);
  return [...ranked.map((entry, index) => ({ ...entry, rank: index + 1 })), ...others];
}
