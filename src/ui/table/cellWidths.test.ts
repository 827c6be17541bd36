import { expect, test } from "vitest";
import { columnWidths, fillSpace, fitColumns, withLaidOut } from "./cellWidths";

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
  ["that fits fills the space", [60, 40], [0], 150, [90, 60], []],
  ["ends with a whole column", [60, 50, 40], [], 127, [66, 61, 40], []],
  ["has one before those at its edge", [60, 40, 50, 40], [0, 2], 171, [66, 50, 55, 40], [0, 2]],
  [
    "lets the last one go that leaves no room",
    [60, 60, 50, 40],
    [0, 2],
    166,
    [80, 86, 50, 40],
    [0],
  ],
])("a table %s", (_rule, natural, pinned, space, widths, held) => {
  const fitted = fitColumns(natural, pinned, space);
  expect({ ...fitted, widths: fitted.widths.map(Math.round) }).toMatchObject({ widths, held });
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
