import { expect, test } from "vitest";
import { typedNumber } from "./typedNumber";

test.each([
  ["10,000", "10,000", 10_000],
  ["250,5", "250,5", 250.5],
  ["0,125", "0,125", 0.125],
  ["4,148.65", "4,148.65", 4148.65],
  ["1,234,567", "1,234,567", 1_234_567],
  ["12.", "12.", 12],
  [".5", ".5", 0.5],
  ["01.2", "01.2", 1.2],
  ["1.2.3", "1.23", 1.23],
  ["1.5,2", "1.52", 1.52],
  ["-1e5", "15", 15],
  ["1 000 USD", "1000", 1000],
  ["4.148,65", "4148.65", 4148.65],
  ["４，１４８．６５", "4,148.65", 4148.65],
  ["1。5", "1.5", 1.5],
  [",", ",", Number.NaN],
  ["", "", Number.NaN],
])("a number field keeps %j as %j and reports %d", (typed, shown, reported) => {
  expect(typedNumber(typed)).toEqual({ shown, reported });
});

test.each([
  ["XAUUSD", "4,150", 2, 4150],
  ["EURUSD", "1,085", 5, 1.085],
  ["USDJPY", "157,123", 3, 157.123],
])("a price of %s reads %j with at most %d decimals as %d", (_symbol, typed, decimals, price) => {
  expect(typedNumber(typed, decimals).reported).toBe(price);
});
