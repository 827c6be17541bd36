import { expect, test } from "vitest";
import { lotsText } from "./lotsText";

test.each([
  [0, "0.00"],
  [2, "2.00"],
  [0.005, "0.0050"],
  [0.00999, "0.010"],
  [0.00000081, "0.00000081"],
])("%d lots are written as %s", (lots, text) => {
  expect(lotsText(lots)).toBe(text);
});
