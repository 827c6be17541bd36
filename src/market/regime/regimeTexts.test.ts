import { expect, test } from "vitest";
import { textsIn } from "../../messages/testTexts";
import { regimeTexts } from "./regimeTexts";

const t = textsIn("en");

test("a reading in words names its own bars, and those of the channel that was left", () => {
  const metrics = {
    bars: 500,
    lookback: 90,
    netMovePct: -4.351,
    efficiency: 0.174,
    atrPct: 0.4,
    volatilityRank: 0.51,
    atrVsMedian: 1,
    breakout: "down",
    breakoutAtr: 1,
  } as const;
  const { breakout, basis, ...measures } = regimeTexts({ metrics, computedAtUtc: null }, t, "en");
  expect(Object.values(measures).map(({ label, value }) => `${label}: ${value}`)).toEqual([
    "Move over 90 bars: -4.35%",
    "Trend efficiency: 0.17",
    "Volatility rank (0–100): 51",
    "Average hourly range: 0.40%",
  ]);
  expect(breakout).toBe("Price closed below its 48-bar low and is still below it.");
  expect(basis).toBe("From the last 500 closed H1 bars on MT4. Updated — UTC.");
});
