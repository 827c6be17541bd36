import { expect, test } from "vitest";
import { capitalProblem } from "./capitalProblem";

test.each([
  ["2000", null, 2000, null],
  ["2001", null, 2000, "botConfig.capitalInvalid"],
  ["1000", null, 99, "createBot.serverError.insufficient_balance"],
  ["0", "5000", 0, "createBot.serverError.insufficient_balance"],
  ["100001", null, null, "createBot.capitalRange"],
  ["250000", null, 500_000, "createBot.capitalRange"],
  ["0", "5000", 2000, "botConfig.capitalPrefillInvalid"],
  ["", "abc", null, "createBot.capitalPrefillRange"],
  ["50", "abc", null, "createBot.capitalRange"],
  ["0", "500", null, "createBot.capitalRange"],
])("%j with %j in the link and a balance of %s: %s", (typed, linked, balance, problem) => {
  expect(capitalProblem(typed, linked, balance)).toBe(problem);
});
