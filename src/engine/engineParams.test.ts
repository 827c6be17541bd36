import { expect, test } from "vitest";
import type { EngineId, EngineParams } from "./catalog";
import { engineParamsProblem, warmupBars } from "./engineParams";
import { engineTimeframe } from "./engineTimeframe";

const GOLD = { symbol: "XAUUSD", price: 2000, spread: null };
const range = (lowerPrice: number, upperPrice: number, gridCount = 10) => {
  return { lowerPrice, upperPrice, gridCount };
};

test.each<[EngineId, EngineParams, typeof GOLD | undefined, string | null]>([
  ["grid", range(2000, 2000), undefined, "gridRange"],
  ["grid", { gridCount: 10 }, GOLD, "gridRange"],
  ["grid", { gridCount: 10, bandPct: 4 }, undefined, null],
  ["grid", range(1990, 2000, 33), GOLD, null],
  ["grid", range(1990, 2000, 34), GOLD, "gridSpacing"],
  ["grid", range(1990, 2000, 34), undefined, null],
  ["grid", { bandPct: 0.5, gridCount: 100 }, GOLD, "gridSpacing"],
  ["trend", { fastMa: 20, slowMa: 20 }, undefined, "maOrder"],
  ["trend", { fastMa: 20 }, undefined, "maOrder"],
  ["trend", { fastMa: 10, slowMa: 20 }, undefined, null],
  ["dca", { baseOrder: 10, safetyOrder: 10, safetyOrderCount: 0.5 }, undefined, "dcaOrders"],
  ["dca", { baseOrder: 10, safetyOrder: 10, safetyOrderCount: 1 }, undefined, null],
  ["breakout", {}, undefined, null],
])("%s with %o", (engine, params, context, problem) => {
  expect(engineParamsProblem(engine, params, context)).toBe(problem);
});

test.each([
  [0.5, 20, 21],
  [-1, 33, 34],
])("a spread of %d allows a grid of 10 dollars %d levels, not %d", (spread, most, tooMany) => {
  const problem = (levels: number) =>
    engineParamsProblem("grid", range(1990, 2000, levels), { ...GOLD, spread });
  expect([problem(most), problem(tooMany)]).toEqual([null, "gridSpacing"]);
});

test.each([
  [0, "H1"],
  [15, "M15"],
  [45, "M30"],
  [150, "H1"],
  [151, "H4"],
  [2000, "D1"],
])("a trend of %d minutes runs on %s", (timeframeMinutes, timeframe) => {
  expect(engineTimeframe("trend", { timeframeMinutes })).toBe(timeframe);
});

test("each engine asks for the bars it looks back on", () => {
  expect(warmupBars("trend", { slowMa: 10 })).toBe(16);
  expect(warmupBars("trend", {})).toBe(51);
  expect(warmupBars("breakout", { lookbackBars: 40 })).toBe(40);
  expect(warmupBars("dca", {})).toBe(0);
});
