import { expect, test } from "vitest";
import { checkCustomRequest } from "./checkCustomRequest";
import { customDefaults } from "./customLimits";

const grid = {
  symbol: "XAUUSD",
  engine: "grid",
  params: { gridCount: 40, bandPct: 4, investment: 1000 },
};
const trend = {
  ...grid,
  engine: "trend",
  params: { timeframeMinutes: 60, fastMa: 10, slowMa: 30, atrStopMultiplier: 2, investment: 1000 },
};
const withParams = <T extends { params: object }>(request: T, params: object) => ({
  ...request,
  params: { ...request.params, ...params },
});

test("a request gets its defaults and sorted parameters", () => {
  expect(checkCustomRequest(grid)).toEqual({
    ok: true,
    request: { ...grid, source: "dukascopy", timeframe: "H1", days: 365 },
  });
  const check = checkCustomRequest(grid);
  expect(check.ok && Object.keys(check.request.params)).toEqual([
    "bandPct",
    "gridCount",
    "investment",
  ]);
  expect(checkCustomRequest({ ...trend, timeframe: null, days: null })).toMatchObject({
    request: { timeframe: "H1", days: null },
  });
});

test.each([
  [{ ...grid, investment: 1 }, "invalid_request", undefined],
  [{ ...grid, source: null }, "invalid_source", undefined],
  [{ ...grid, source: "dukascopy-all" }, "invalid_source", undefined],
  [{ ...grid, params: [] }, "invalid_params", undefined],
  [withParams(grid, { lowerPrice: 1 }), "invalid_params", "lowerPrice"],
  [withParams(grid, { constructor: 1 }), "invalid_params", "constructor"],
  [withParams(grid, { gridCount: "40" }), "invalid_params", "gridCount"],
  [withParams(grid, { gridCount: 40.5 }), "invalid_params", "gridCount"],
  [withParams(grid, { gridCount: 101 }), "invalid_params", "gridCount"],
  [{ ...grid, params: { gridCount: 40, bandPct: 4 } }, "invalid_params", "investment"],
  [withParams(trend, { fastMa: 30 }), "invalid_params", "fastMa"],
  [withParams(trend, { timeframeMinutes: 45 }), "invalid_params", "timeframeMinutes"],
  [{ ...trend, timeframe: "H4" }, "invalid_timeframe", undefined],
  [{ ...grid, timeframe: "M1" }, "invalid_timeframe", undefined],
  [{ ...grid, days: 6 }, "invalid_days", undefined],
  [{ ...grid, days: 365.5 }, "invalid_days", undefined],
])("%j is refused as %s of %s", (candidate, code, field) => {
  expect(checkCustomRequest(candidate)).toEqual({ ok: false, code, field });
});

test("a form starts from the preset's numbers, else from the least allowed", () => {
  expect(customDefaults("trend", { timeframeMinutes: 60, fastMa: 10 })).toEqual({
    timeframeMinutes: 60,
    fastMa: 10,
    slowMa: 20,
    atrStopMultiplier: 1,
  });
});
