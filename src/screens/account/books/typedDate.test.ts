import { expect, test } from "vitest";
import { isoOfTyped, maskDate } from "./typedDate";

test.each([
  ["1", "1", ""],
  ["123", "12/3", ""],
  ["29022024", "29/02/2024", "2024-02-29"],
  ["29/02/2023", "29/02/2023", ""],
  ["31022024", "31/02/2024", ""],
  ["01010050", "01/01/0050", ""],
  ["12/03/20249", "12/03/2024", "2024-03-12"],
  ["2024-03-09", "20/24/0309", ""],
])("%s is shown as %s and stands for %j", (typed, shown, iso) => {
  expect(maskDate(typed)).toBe(shown);
  expect(isoOfTyped(maskDate(typed))).toBe(iso);
});
