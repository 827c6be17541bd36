import type { OpenPosition } from "../../bots/results/botPositions";
import { roundTo } from "../../platform/roundTo";

/** Open positions taken together. */
export function sumPositions(positions: readonly OpenPosition[]) {
  const byBot = new Map<string, number>();
  for (const { botId, pnlUsd } of positions) byBot.set(botId, (byBot.get(botId) ?? 0) + pnlUsd);
  return {
    count: positions.length,
    bots: byBot.size,
    // What the bots' own pages add up to, in whole cents, so that no sign lies.
    pnlUsd: roundTo(
      [...byBot.values()].reduce((sum, pnlUsd) => sum + roundTo(pnlUsd, 2), 0),
      2,
    ),
  };
}
