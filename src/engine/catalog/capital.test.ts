import { expect, test } from "vitest";
import {
  CAPITAL_MAX_USD,
  CAPITAL_MIN_USD,
  interpretCapitalPrefill,
  parseCapitalValue,
} from "./capital";

const limits = { min: CAPITAL_MIN_USD, max: CAPITAL_MAX_USD };

test.each([
  ["100", 100],
  [" 2500 ", 2500],
  ["0100", 100],
  ["100.125", 100.125],
  ["100000", 100_000],
  ["99.99", null],
  ["100000.01", null],
  ["-500", null],
  ["+500", null],
  ["1,000", null],
  ["1e3", null],
  ["500.", null],
  ["", null],
  [null, null],
])("the text %j is a capital of %s", (text, capital) => {
  expect(parseCapitalValue(text, limits)).toBe(capital);
});

test("a capital stays within the balance, and within none that is no amount", () => {
  expect(parseCapitalValue("2000", { ...limits, balance: 2000 })).toBe(2000);
  expect(parseCapitalValue("2000.5", { ...limits, balance: 2000 })).toBeNull();
  for (const balance of [0, -1, Number.NaN, Number.POSITIVE_INFINITY]) {
    expect(parseCapitalValue("500", { balance })).toBeNull();
  }
});

test("a number counts only when it can be typed", () => {
  expect(parseCapitalValue(2500, limits)).toBe(2500);
  for (const number of [Number.NaN, Number.POSITIVE_INFINITY, -5, 0, 1e21, 1e-7]) {
    expect(parseCapitalValue(number)).toBeNull();
  }
});

test("a link's capital is missing, usable or wrong", () => {
  expect(interpretCapitalPrefill(" ", limits)).toEqual({ status: "absent" });
  expect(interpretCapitalPrefill("5000", limits)).toEqual({ status: "valid", value: 5000 });
  expect(interpretCapitalPrefill("50", limits)).toEqual({ status: "invalid" });
});
