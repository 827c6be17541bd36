import type { SimSummary } from "../../src/engine/simulation/simSummary";

/** A summary as the bot server sends it: its positions share the summary's mark price. */
export function sentSummary({ positions, ...summary }: SimSummary) {
  return {
    ...summary,
    positions: positions.map(({ id, direction, qty, entryPrice, openedUtc, pnlUsd }) => {
      return { id, side: direction, qty, entry: entryPrice, openedUtc, pnlUsd };
    }),
  };
}
