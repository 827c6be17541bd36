import { presetsFor } from "../../bots/catalog";
import type { SymbolRegimeState } from "../../market/useSymbolRegime";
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
  const fit = regime.status === "ready" ? regime.entry.fit : null;
  return rankFitBoard(rows, presetsFor(), fit, symbol);
}
