import type { EngineId, Tier } from "../../engine/catalog";
import type { TextKey, Translate } from "../../messages/catalogs";
import type { LeaderboardTab } from "./leaderboardQuery";
import type { LeaderboardKind } from "./rankPresetBoard";

/** "Range Grid · Balanced", of which no line begins with the dot. */
export function presetName(t: Translate, engine: EngineId, tier: Tier): string {
  return `${t(`strategy.${engine}.name`)}\u00a0· ${t(`strategy.preset.${tier}`)}`;
}

export const TAB_LABELS = {
  return: "leaderboard.tabReturn",
  stability: "leaderboard.tabStability",
  fit: "leaderboard.tabFit",
} as const satisfies Record<LeaderboardTab, TextKey>;

/** What a board of the presets is ranked by. */
export const SORT_COPY = {
  return: "leaderboard.sortReturn",
  stability: "leaderboard.sortStability",
} as const satisfies Record<LeaderboardKind, TextKey>;
