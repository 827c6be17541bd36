import { expect, test } from "vitest";
import { refusedProblem } from "./problems";

test.each([
  [{ kind: "locked", retryAfterSec: 0 }, "signin.errorLocked", { minutes: 1 }],
  [{ kind: "locked", retryAfterSec: 61 }, "signin.errorLocked", { minutes: 2 }],
  [{ kind: "wrong_code" }, "signin.errorWrongAuthCode", undefined],
  [{ kind: "wrong_code", attemptsLeft: 1, part: "email" }, "signin.errorWrongCode", { count: 1 }],
  [
    { kind: "wrong_code", attemptsLeft: 0, part: "second" },
    "signin.errorWrongSecondCode",
    { count: 0 },
  ],
  [{ kind: "weak_password", reason: "repeated" }, "signin.errorPasswordRepeated", undefined],
] as const)("%j is told with %s", (failure, key, values) => {
  expect(refusedProblem(failure)).toEqual({ key, values });
});
