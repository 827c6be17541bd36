import { expect, test } from "vitest";
import { type CustomSetup, checkForm, presetValues } from "./customForm";

const setup: CustomSetup = { symbol: "XAUUSD", source: "dukascopy", timeframe: "H1", days: 365 };

test("a preset's settings make a request", () => {
  expect(checkForm("grid", setup, presetValues("grid", "balanced")).request).toEqual({
    ...setup,
    engine: "grid",
    params: { bandPct: 4, gridCount: 40, investment: 1000 },
  });
});

const OUT_OF_RANGE = "customBacktest.outOfRange";

test.each([
  ["grid", { bandPct: Number.NaN }, ["bandPct"], OUT_OF_RANGE],
  ["trend", { fastMa: 30 }, ["fastMa", "slowMa"], "customBacktest.fastBelowSlow"],
  ["trend", { fastMa: 3 }, ["fastMa"], OUT_OF_RANGE],
  ["trend", { fastMa: 10.5 }, ["fastMa"], OUT_OF_RANGE],
] as const)("%s with %j is marked at %j", (engine, typed, marked, problem) => {
  const values = { ...presetValues(engine, "balanced"), ...typed };
  expect(checkForm(engine, setup, values)).toMatchObject({ request: null, marked, problem });
});

test("a trend engine's settings say its timeframe", () => {
  const values = { ...presetValues("trend", "balanced"), timeframeMinutes: 240 };
  const { timeframe, request } = checkForm("trend", { ...setup, timeframe: "M15" }, values);
  expect([timeframe, request?.timeframe]).toEqual(["H4", "H4"]);
});
