import { expect, test } from "vitest";
import { inTwoLines } from "./inTwoLines";

test.each([
  ["Win rate", "Win rate"],
  ["Worst drawdown", "Worst\ndrawdown"],
  ["Range width (± from start)", "Range width\n(± from start)"],
  ["Opened (MT4 server time)", "Opened (MT4\nserver time)"],
  ["Konservativstes", "Konservativstes"],
])("%j is written as %j", (text, lines) => {
  expect(inTwoLines(text, 10)).toBe(lines);
});
