import { expect, test } from "vitest";
import type { PriceSeries } from "../../data/createPriceSeriesReader";
import { priceArea } from "./priceArea";
import { shownRange } from "./shownRange";

const series: PriceSeries = {
  points: [1.082, 1.084, 1.081].map((price) => ({ time: 0, price })),
  yLabels: [1.084, 1.0825, 1.081],
  minPrice: 1.081,
  maxPrice: 1.084,
  currentPrice: 1.081,
  decimals: 5,
};

const draw = (bid: number, from = series) =>
  priceArea(from, { bid, formattedPrice: `${bid}` }, 150);

test("the live price is part of the scale", () => {
  const { low, high, live, labels } = draw(1.09);
  expect([low, high, live]).toEqual([1.081, 1.09, { text: "1.09", y: 12 }]);
  expect(labels.map((label) => label.text)).toEqual(["1.0840", "1.0825", "1.0810"]);
});

test("a label under the live price or under another one is left out", () => {
  expect(draw(1.0826).labels.map((label) => label.text)).toEqual(["1.0840", "1.0810"]);
  expect(draw(1.3).labels.map((label) => label.text)).toEqual(["1.0840"]);
});

test.each([0, -1])("a bid of %d is no quote: the last close stands in", (bid) => {
  expect(draw(bid)).toMatchObject({ low: 1.081, high: 1.084, live: { text: "1.08100", y: 138 } });
});

test("prices that never moved lie on one line", () => {
  const still = { ...series, points: [{ time: 0, price: 2 }], minPrice: 2, maxPrice: 2 };
  expect(draw(2, still)).toMatchObject({ line: "M0.00 138.00", live: { y: 138 } });
});

test.each([
  ["1W", ["1H", "1W"], "1W"],
  ["1W", ["1H", "1D"], "1D"],
  ["1D", ["1H", "1W"], "1H"],
  ["1D", [], "1D"],
] as const)("chosen %s with enough bars for %j shows %s", (chosen, enough, shown) => {
  const ranges = (["1H", "4H", "1D", "1W", "1M"] as const).map((range) => ({
    range,
    sufficient: (enough as readonly string[]).includes(range),
  }));
  expect(shownRange(ranges, chosen)).toBe(shown);
});
