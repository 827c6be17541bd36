import { expect, test } from "vitest";
import { presetsFor } from "../../bots/catalog";
import { rowOf } from "../testRows";
import {
  applyLeaderboardFilters,
  canonicalHref,
  parseBtBoardQuery,
  parseFitSymbol,
  parseLeaderboardQuery,
} from "./leaderboardQuery";
import { rankPresetBoard } from "./rankPresetBoard";

test.each([
  ["", "/leaderboard?kind=stability"],
  ["kind=fit&engine=GRID&btsort=winrate&btsymbol= EURUSD", "/leaderboard?kind=fit"],
  [
    "fitsymbol= eurusd &btsort=sharpe&bt=DUKASCOPY&capital= 5 000 &engine=dca&kind=return",
    "/leaderboard?kind=return&engine=dca&capital=5+000&bt=dukascopy&btsort=sharpe&fitsymbol=EURUSD",
  ],
])("the query %j has the link %s", (text, link) => {
  const query = new URLSearchParams(text);
  const state = parseLeaderboardQuery(query);
  const board = parseBtBoardQuery(query);
  expect(canonicalHref(state, query.get("capital"), board, parseFitSymbol(query))).toBe(link);
});

test("a filtered board ranks its entries among themselves", () => {
  const rows = ["grid-balanced", "dca-balanced", "dca-aggressive"].map((preset, index) =>
    rowOf(preset, "XAUUSD", { totalReturnPct: -index }),
  );
  const board = rankPresetBoard(rows, presetsFor(), "return");
  const all = { kind: "return", engine: "all", style: "all" } as const;
  const ranks = applyLeaderboardFilters(board, { ...all, engine: "dca" }).map(({ rank }) => rank);
  expect(ranks).toEqual([1, 2, null]);
  expect(applyLeaderboardFilters(board, all)).toEqual(board);
});
