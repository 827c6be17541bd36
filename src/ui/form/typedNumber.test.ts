import { expect, test } from "vitest";
import { looseNumber, signedNumber, typedNumber } from "./numberFilters";

test.each([
  ["1,5", "1.5", "1.5"],
  ["12.", "12.", "12"],
  [".", ".", ""],
  [".5", ".5", ".5"],
  ["1.2.3", "1.23", "1.23"],
  ["1.5,2", "1.52", "1.52"],
  ["-1e5", "15", "15"],
  ["1 000 USD", "1000", "1000"],
  ["007", "007", "007"],
  ["٣", "", ""],
])("a number field keeps %j as %j and reports %j", (typed, shown, reported) => {
  expect(typedNumber(typed)).toEqual({ shown, reported });
});

test.each([
  ["a-5", "-5", "-5"],
  ["--5", "-5", "-5"],
  ["5-", "5", "5"],
  [",-5", ".5", ".5"],
  ["-.5", "-.5", "-.5"],
  ["-", "-", ""],
  ["-.", "-.", ""],
])("with a sign it keeps %j as %j and reports %j", (typed, shown, reported) => {
  expect(signedNumber(typed)).toEqual({ shown, reported });
});

test("a loose one reports every character of a number as typed", () => {
  expect(looseNumber("1,5 -2.5E+3 x").reported).toBe("15-2.5E+3");
});
