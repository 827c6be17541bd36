import { expect, test } from "vitest";
import { equityCurve } from "./equityCurve";

test.each([
  [
    "by their time",
    [
      [0, 0],
      [3600, 1.25],
      [7200, 0.5],
      [10800, -0.75],
    ],
    "M0.00 74.00L200.00 4.00L400.00 46.00L600.00 116.00",
    74,
  ],
  [
    "over a gap",
    [
      [1000, 0],
      [1600, 2],
      [4000, -1],
    ],
    "M0.00 78.67L120.00 4.00L600.00 116.00",
    78.67,
  ],
  [
    "above 0",
    [
      [0, 5],
      [1, 5],
    ],
    "M0.00 4.00L600.00 4.00",
    116,
  ],
  [
    "below 0",
    [
      [0, -1],
      [1, -2],
    ],
    "M0.00 60.00L600.00 116.00",
    4,
  ],
  [
    "at 0",
    [
      [0, 0],
      [1, 0],
    ],
    "M0.00 116.00L600.00 116.00",
    116,
  ],
] as const)("points %s are drawn with 0 in view", (_rule, points, path, zeroY) => {
  const curve = equityCurve(points, 120);
  expect(curve.path).toBe(path);
  expect(curve.zeroY).toBeCloseTo(zeroY, 2);
});
