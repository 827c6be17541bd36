import { expect, test } from "vitest";
import { columnWidths, fillSpace, hiddenBefore, withLaidOut } from "./cellWidths";

const laidOut = new Map([
  ["head|0", 30],
  ["head|1", 40],
  ["a|0", 60],
  ["a|1", 20],
  ["gone|0", 500],
]);

const paddings = [
  { paddingLeft: 16, paddingRight: 6 },
  { paddingLeft: 6, paddingRight: 18 },
];

const row = (key: string, align?: string) => ({ key, cells: [{}, { align }] });

test("a column is as wide as the widest cell of the rows that are there", () => {
  const rows = [row("head"), row("a"), row("new", "stretch")];
  expect(columnWidths(new Map([...laidOut, ["new|0", 5]]), rows, paddings)).toEqual([82, 64]);
});

test("there are no columns until every cell is laid out", () => {
  expect(columnWidths(laidOut, [row("head"), row("new")], paddings)).toBeNull();
});

test.each([
  ["fills a wider space in proportion", 296, [168, 128]],
  ["keeps its widths in a narrower one", 100, [84, 64]],
])("a table %s", (_rule, space, columns) => {
  expect(fillSpace([84, 64], space)).toEqual(columns);
});

test.each([
  ["waits at the far edge until the table has scrolled to it", 200, [0, 50]],
  ["needs no holding where there is room", 300, [0, 0]],
  ["scrolls too where the others would have no room", 190, [0]],
])("a pinned column %s", (_rule, space, hidden) => {
  expect(hiddenBefore([60, 100, 90.5, 40], [0, 2], space)).toEqual(hidden);
});

test.each([
  ["that can be seen", 60.06, 60.06],
  ["by a hair", 60.04, 60],
  ["back by a pixel", 59, 60],
  ["back by more", 58.9, 58.9],
])("a change of width %s", (_change, width, taken) => {
  const next = withLaidOut(laidOut, new Map([["a|0", width]]));
  expect(next.get("a|0")).toBe(taken);
  expect(next === laidOut).toBe(taken === 60);
});
