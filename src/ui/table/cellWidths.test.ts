import { expect, test } from "vitest";
import { columnWidths, fillSpace, withLaidOut } from "./cellWidths";

const laidOut = new Map([
  ["head|0", 30],
  ["head|1", 40],
  ["a|0", 60],
  ["a|1", 20],
  ["gone|0", 500],
]);

test("a column is as wide as the widest cell of the rows that are there", () => {
  expect(columnWidths(laidOut, ["head", "a", "new"], 3, 24)).toEqual([84, 64, 0]);
});

test.each([
  ["fills a wider space in proportion", 296, [168, 128]],
  ["keeps its widths in a narrower one", 100, [84, 64]],
])("a table %s", (_rule, space, columns) => {
  expect(fillSpace([84, 64], space)).toEqual(columns);
});

test("only a change of 0.05 or more counts", () => {
  expect(withLaidOut(laidOut, new Map([["a|0", 60.04]]))).toBe(laidOut);
  expect(withLaidOut(laidOut, new Map([["a|0", 60.06]])).get("a|0")).toBe(60.06);
});
