import { expect, test } from "vitest";
import { isWorkable, presetsFor, STRATEGIES } from ".";

test("all presets come engine by engine, from conservative to aggressive", () => {
  const presets = presetsFor();
  expect(presets).toHaveLength(12);
  expect(presets[0]).toEqual({
    id: "grid-conservative",
    strategyId: "grid",
    tier: "conservative",
    params: { gridCount: 30, bandPct: 2.5, investment: 1000 },
    styleLabel: "range",
    riskLevel: 2,
    riskLabel: "low",
    highDrawdown: false,
  });
  expect(presets[11]).toMatchObject({ id: "breakout-aggressive", highDrawdown: true });
});

test.each([
  { price: 2000, decimals: 2, bounds: [1950, 2050, 1920, 2080, 1880, 2120] },
  { price: 1.08456, decimals: 5, bounds: [1.05745, 1.11167, 1.04118, 1.12794, 1.01949, 1.14963] },
  { price: 1.08456, decimals: undefined, bounds: [1.06, 1.11, 1.04, 1.13, 1.02, 1.15] },
])("grids lie around $price with $decimals decimals", ({ price, decimals, bounds }) => {
  const grids = presetsFor("grid", price, decimals);
  expect(grids.flatMap(({ params }) => [params.lowerPrice, params.upperPrice])).toEqual(bounds);
});

test("a preset's parameters are the caller's own", () => {
  for (const preset of presetsFor("grid", 0)) preset.params.gridCount = 1;
  expect(presetsFor("grid").map(({ params }) => params)).toEqual([
    { gridCount: 30, bandPct: 2.5, investment: 1000 },
    { gridCount: 40, bandPct: 4, investment: 1000 },
    { gridCount: 60, bandPct: 6, investment: 1000 },
  ]);
});

test("every parameter of a preset but a grid's band has a field", () => {
  for (const { id, paramSchema } of STRATEGIES) {
    const { bandPct, ...params } = presetsFor(id)[0]?.params ?? {};
    expect(paramSchema).toEqual(expect.arrayContaining(Object.keys(params)));
  }
});

test.each([
  ["fastMa", 0.5, false],
  ["fastMa", 1, true],
  ["atrStopMultiplier", 0, true],
  ["takeProfitPct", 0, false],
  ["takeProfitPct", 0.1, true],
  ["lowerPrice", 0, true],
] as const)("whether a bot can do with a %s of %d", (key, value, expected) => {
  expect(isWorkable(key, value)).toBe(expected);
});
