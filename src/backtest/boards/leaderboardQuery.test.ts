/*
 * Checks that what the three parsers read from a query is written back as one link without the
 * usual values.
 */
import { expect, test } from "vitest";
import {
  canonicalHref,
  parseBtBoardQuery,
  parseFitSymbol,
  parseLeaderboardQuery,
} from "./leaderboardQuery";

// In the second case GRID and winrate fail on their case and " EURUSD" on its space, so only the
// kind is left.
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
