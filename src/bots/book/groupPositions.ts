import type { SimPosition } from "../../engine/simulation/sumUp";

/** One line of a positions table. */
interface PositionGroup extends SimPosition {
  key: string;
  /** How many positions it holds. */
  lots: number;
}

/** Adds up positions that opened at the same second and price on the same side. */
export function groupPositions(positions: readonly SimPosition[]): PositionGroup[] {
  const groups = new Map<string, PositionGroup>();
  for (const position of positions) {
    const key = `${position.direction}|${position.entryPrice}|${position.openedUtc}`;
    const group = groups.get(key);
    if (group) {
      group.lots += 1;
      group.qty += position.qty;
      group.pnlUsd += position.pnlUsd;
    } else {
      groups.set(key, { ...position, key, lots: 1 });
    }
  }
  return [...groups.values()];
}
