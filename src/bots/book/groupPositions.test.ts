import { expect, test } from "vitest";
import type { SimPosition } from "../../engine/simulation/sumUp";
import { simPosition } from "../testBots";
import { groupPositions } from "./groupPositions";

const position = (id: number, changes: Partial<SimPosition> = {}) =>
  simPosition({ id, qty: 2, pnlUsd: 9, ...changes });

test("only positions that are alike in side, price and time become one line", () => {
  const short = position(2, { direction: "short" });
  const dearer = position(4, { entryPrice: 2345.51 });
  const positions = [position(1), short, position(3), dearer];
  const groups = groupPositions(positions);
  expect(groups.map(({ id, lots, qty, pnlUsd }) => [id, lots, qty, pnlUsd])).toEqual([
    [1, 2, 4, 18],
    [2, 1, 2, 9],
    [4, 1, 2, 9],
  ]);
  expect(positions[0]).toEqual(position(1));
});
