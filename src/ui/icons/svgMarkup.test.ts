import { expect, test } from "vitest";
import { svgMarkup } from "./svgMarkup";

const SHAPE = '<path fill="currentColor"/></svg>';

test.each([
  [
    "adds what the root lacks",
    "<svg>",
    { strokeWidth: 2, fill: "none" },
    '<svg stroke-width="2" fill="none">',
  ],
  [
    "keeps the root's own value",
    '<svg stroke-width="1">',
    { strokeWidth: 2 },
    '<svg stroke-width="1">',
  ],
  [
    "tells stroke from stroke-width",
    '<svg stroke="red">',
    { strokeWidth: 2 },
    '<svg stroke="red" stroke-width="2">',
  ],
])("%s", (_rule, root, look, expected) => {
  expect(svgMarkup(root + SHAPE, look)).toBe(expected + SHAPE);
});

test("a colour takes the place of currentColor, in the root tag too", () => {
  expect(svgMarkup(`<svg stroke="currentColor">${SHAPE}`, { color: "#fff" })).toBe(
    '<svg stroke="#fff"><path fill="#fff"/></svg>',
  );
});
