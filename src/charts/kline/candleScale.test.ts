/*
 * Checks the edges and the bar places that candleScale works out for a box.
 */
import { expect, test } from "vitest";
import { candleScale } from "./candleScale";

const bar = (low: number, high: number) => ({
  time: 1,
  open: low,
  high,
  low,
  close: low,
  volume: 1,
});
const box = { width: 656, height: 260 };

test.each([
  ["the bars alone", [bar(100, 110), bar(105, 120)], [], [98.8, 121.2]],
  ["a far price that has to be in view", [bar(100, 110)], [200, 105], [94, 206]],
  ["prices that never moved", [bar(50, 50), bar(50, 50)], [], [49.95, 50.05]],
] as const)("a still chart fits %s", (_what, bars, inView, [low, high]) => {
  const scale = candleScale(bars, inView, box);
  expect([scale.low, scale.high]).toEqual([expect.closeTo(low, 9), expect.closeTo(high, 9)]);
  expect([scale.yOf(scale.high), scale.yOf(scale.low)]).toEqual([0, expect.closeTo(260, 9)]);
});

// Each bar has 656 / 160 = 4.1, so the middles run from 0.5 * 4.1 to 159.5 * 4.1.
test("bars share the width of a still chart", () => {
  const { xOf } = candleScale(Array(160).fill(bar(1, 2)), [], box);
  expect([xOf(0), xOf(159)]).toEqual([2.05, expect.closeTo(653.95, 9)]);
});
