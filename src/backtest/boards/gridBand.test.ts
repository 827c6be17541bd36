/*
 * Checks the sentence that tells a grid's price range, and the inputs that give null instead.
 */
import { expect, test } from "vitest";
import { quoteOf } from "../../market/testMarket";
import { textsIn } from "../../messages/testTexts";
import { gridBand } from "./gridBand";

const t = textsIn("en");
/**
 * With 2 percent around 150 the bounds are 150 × 0.98 = 147 and 150 × 1.02 = 153.
 */
const grid = { strategyId: "grid", params: { bandPct: 2 } };
const quote = quoteOf("USDJPY", { bid: 150 });

test("a grid's range is told at the quote", () => {
  expect(gridBand(t, "en", grid, "USDJPY", quote)).toMatch(/150\.000 .*147\.000 – 153\.000/);
});

// Each case spoils one input of the working call above, so each condition is tested by itself.
test.each([
  ["another engine", { ...grid, strategyId: "dca" }, quote],
  ["no quote", grid, null],
  ["no price", grid, quoteOf("USDJPY", { bid: 0 })],
  ["no time", grid, quoteOf("USDJPY", { lastUpdated: 0 })],
])("there is no range for %s", (_case, entry, given) => {
  expect(gridBand(t, "en", entry, "USDJPY", given)).toBeNull();
});
