import { expect, test } from "vitest";
import { LARGEST } from "../../platform/fields";
import { autoPriceScale } from "./autoPriceScale";
import { measuredText, widthProbes } from "./measuredText";

const scale = (lowest: number, highest: number, height: number) =>
  autoPriceScale(lowest, highest, height);

test.each([
  [0, 10, 192, [10, 8, 6, 4, 2, 0]],
  [-3.2, 12.7, 192, [12, 8, 4, 0, -4]],
  [0, 1234, 192, [1250, 1000, 750, 500, 250, 0]],
  [-25, 0, 92, [0, -10, -20]],
  [5, 5, 152, [5.05, 5, 4.95]],
  [0, 0, 192, [0.04, 0.02, 0, -0.02, -0.04]],
])("values from %d to %d on a height of %d get round marks", (lowest, highest, height, values) => {
  const marks = scale(lowest, highest, height).marks.map((mark) => mark.logical);
  expect(marks).toEqual(values.map((value) => expect.closeTo(value, 9)));
});

test("the values lie between the margins", () => {
  const { priceToCoordinate, coordinateToPrice } = scale(0, 10, 192);
  expect(priceToCoordinate(10)).toBeCloseTo(15.36, 9);
  expect(priceToCoordinate(0)).toBeCloseTo(175.64, 9);
  expect(coordinateToPrice(priceToCoordinate(3.7))).toBeCloseTo(3.7, 9);
});

test("a value too large to be widened still has its place", () => {
  const { priceToCoordinate, marks } = scale(1e20, 1e20, 192);
  expect([priceToCoordinate(1e20), marks]).toEqual([175.64, []]);
});

test("the largest numbers that the site can send get marks", () => {
  expect(scale(-LARGEST, LARGEST, 192).marks.length).toBeGreaterThan(1);
});

test("texts are measured by their shape, at the ends of the scale", () => {
  expect(measuredText("-12.34%")).toBe("-10.00%");
  expect(widthProbes(scale(0, 10, 192), (price) => price.toFixed(2))).toEqual(["-0.89", "10.89"]);
});
