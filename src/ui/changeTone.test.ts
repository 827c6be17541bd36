import { expect, test } from "vitest";
import { changeTone } from "./changeTone";

test.each([
  [null, "textMuted"],
  [-0.00000099, "textMuted"],
  [0.000001, "gain"],
  [-0.5, "loss"],
])("a change of %s has the colour %s", (change, tone) => {
  expect(changeTone(change)).toBe(tone);
});
