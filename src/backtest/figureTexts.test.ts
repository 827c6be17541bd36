import { expect, test } from "vitest";
import { formatBacktestPct, formatBacktestReturn, num, pct, plainPct } from "./figureTexts";

test.each([
  [pct, -1.5, "-1.50%"],
  [pct, 0, "0.00%"],
  [plainPct, 12.3, "12.30%"],
  [num, null, "—"],
  [num, 0.4, "0.40"],
  [formatBacktestReturn, 12.35, "+12.3%"],
  [formatBacktestReturn, Number.NaN, "—"],
  [formatBacktestPct, 18.44, "18.4%"],
])("%o writes %s as %s", (write, value, text) => {
  expect(write(value)).toBe(text);
});
