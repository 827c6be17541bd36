import { expect, test } from "vitest";
import { moveReasonKey } from "./moveReasonKey";

test("one reason stands for all failures of a move, whatever their order", () => {
  expect(moveReasonKey(["rate_limited", "insufficient_balance"])).toBe("bots.move.reasonBalance");
  expect(moveReasonKey(["halted"])).toBe("bots.move.reasonOther");
});
