import type { OpenPosition } from "../../bots/botPositions";
import { roundTo } from "../../platform/roundTo";

/** Open positions taken together. */
export function sumPositions(positions: readonly OpenPosition[]) {
  return {
    count: positions.length,
    bots: new Set(positions.map(({ botId }) => botId)).size,
    // Rounded as it is written, so that no sign lies.
    pnlUsd: roundTo(
      positions.reduce((sum, { pnlUsd }) => sum + pnlUsd, 0),
      2,
    ),
  };
}
