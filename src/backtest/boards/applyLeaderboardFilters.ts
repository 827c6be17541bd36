import type { LeaderboardQuery } from "./leaderboardQuery";
import type { LeaderboardEntry } from "./rankPresetBoard";

/** The entries that a board's filters let through. With a filter set they are ranked among themselves. */
export function applyLeaderboardFilters(
  entries: LeaderboardEntry[],
  { engine, style }: LeaderboardQuery,
): LeaderboardEntry[] {
  if (engine === "all" && style === "all") return entries;
  let rank = 0;
  return entries
    .filter((entry) => engine === "all" || entry.strategyId === engine)
    .filter((entry) => style === "all" || entry.tier === style)
    .map((entry) => (entry.rank === null ? entry : { ...entry, rank: ++rank }));
}
