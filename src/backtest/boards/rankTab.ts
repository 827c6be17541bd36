import { presetsFor } from "../../engine/catalog";
import type { SymbolRegimeState } from "../../market/regime/useSymbolRegime";
import type { BacktestRow } from "../backtestRow";
import type { LeaderboardTab } from "./leaderboardQuery";
import { type LeaderboardEntry, rankFitBoard, rankPresetBoard } from "./rankPresetBoard";

/** All official presets as a tab of the leaderboard ranks them; `symbol` is that of the regime. */
export function rankTab(
  kind: LeaderboardTab,
  rows: BacktestRow[],
  symbol: string,
  regime: SymbolRegimeState,
): LeaderboardEntry[] {
  if (kind !== "fit") return rankPresetBoard(rows, presetsFor(), kind);
  return rankFitBoard(rows, presetsFor(), regime.entry?.fit ?? null, symbol);
}
