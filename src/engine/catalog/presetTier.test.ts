import { expect, test } from "vitest";
import { presetTier } from "./presetTier";

test.each([
  ["grid-balanced", "balanced"],
  ["grid-balanced-x", "balanced"],
  ["grid-Balanced", "custom"],
  ["grid", "custom"],
  [undefined, "custom"],
])("the tier of %s is %s", (presetId, tier) => {
  expect(presetTier({ presetId })).toBe(tier);
});
