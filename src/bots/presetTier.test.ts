import { expect, test } from "vitest";
import { moveReason } from "./moveReason";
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

test.each([
  [["rate_limited", "insufficient_balance"], "bots.move.reasonBalance"],
  [["halted"], "bots.move.reasonOther"],
])("of the failures %s one reason is told", (failed, reason) => {
  expect(moveReason(failed)).toBe(reason);
});
