/*
 * Checks that a filter numbers the ranked entries it lets through from 1 and leaves the unranked
 * ones without a place.
 */
import { expect, test } from "vitest";
import { presetsFor } from "../../engine/catalog";
import { rowOf } from "../testRows";
import { applyLeaderboardFilters } from "./applyLeaderboardFilters";
import { rankPresetBoard } from "./rankPresetBoard";

test("a filtered board ranks its entries among themselves", () => {
  // The returns fall by 1 from row to row, so the dca presets hold places 2 and 3 before the
  // filter; dca-conservative has no row and keeps a null rank.
  const rows = ["grid-balanced", "dca-balanced", "dca-aggressive"].map((preset, index) =>
    rowOf(preset, "XAUUSD", { totalReturnPct: -index }),
  );
  const board = rankPresetBoard(rows, presetsFor(), "return");
  const all = { kind: "return", engine: "all", style: "all" } as const;
  const ranks = applyLeaderboardFilters(board, { ...all, engine: "dca" }).map(({ rank }) => rank);
  expect(ranks).toEqual([1, 2, null]);
  expect(applyLeaderboardFilters(board, all)).toEqual(board);
});
