/*
 * Checks the texts of a quote with three decimals, then those without a quote, where the Set
 * proves that all four are the same dash.
 */
import { expect, test } from "vitest";
import { dayTexts } from "./dayTexts";
import { quoteOf } from "./testMarket";

test("a day is told with its signs and as many decimals as the price has", () => {
  const day = { change24H: -0.512, changePct24H: -0.33, high24H: 156.4, low24H: 155.1 };
  expect(dayTexts(quoteOf("USDJPY", { ...day, volatility24H: 0.83, decimals: 3 }))).toEqual({
    change: "-0.512 (-0.33%)",
    high: "156.400",
    low: "155.100",
    volatility: "0.83%",
  });
  expect(new Set(Object.values(dayTexts(null)))).toEqual(new Set(["—"]));
});
