import { expect, test } from "vitest";
import { readBacktestResult } from "./backtestResult";
import {
  formatSpread,
  formatTradePrice,
  runSpread,
  shownAnnualReturn,
  wipedOutAt,
} from "./runFigures";

const runOf = (fields: Record<string, unknown>) => {
  const run = readBacktestResult(fields, { symbol: "XAUUSD", engine: "grid" });
  if (!run) throw new Error("no run");
  return run;
};

test.each([
  [179, null],
  [180, 4],
  [undefined, null],
])("after %s days the annual return is %s", (days, shown) => {
  const run = runOf({ period: { days }, metrics: { annualReturnPct: 4 } });
  expect(shownAnnualReturn(run)).toBe(shown);
});

const trades = [{ closed: 100 }, { closed: 300 }, { closed: null }, { closed: 200 }];
const equity = [
  [10, 0],
  [20, -100],
  [30, -101],
];

test.each([
  [-99.99, { trades, equity }, null],
  [-100, { trades, equity }, 300],
  [-100, { trades: [{ closed: null }], equity }, 20],
  [-100, { trades: Array.from({ length: 200_000 }, (_, closed) => ({ closed })) }, 199_999],
  [-100, {}, null],
])("a run of %s%% was wiped out at the right time", (totalReturnPct, fields, time) => {
  expect(wipedOutAt(runOf({ ...fields, metrics: { totalReturnPct } }))).toBe(time);
});

const measured = { spreadBasis: "measured", spreadQuotes: 9, spreadFromUtc: 1, spreadToUtc: 2 };

test.each([
  [undefined, null],
  [{ ...measured, spread: 0 }, null],
  [
    { ...measured, spread: 0.3 },
    { spread: 0.3, basis: "measured", quotes: 9, fromUtc: 1, toUtc: 2 },
  ],
  [
    { ...measured, spread: 0.3, spreadQuotes: 0 },
    { spread: 0.3, basis: "typical" },
  ],
  [
    { spread: 0.3, spreadBasis: "given" },
    { spread: 0.3, basis: "given" },
  ],
])("of %o the spread is %o", (assumptions, spread) => {
  expect(runSpread(runOf({ assumptions }))).toEqual(spread);
});

test("spreads and prices keep the symbol's decimals", () => {
  expect(formatSpread(0.3, "XAUUSD", "en")).toBe("0.30");
  expect(formatSpread(0.355, "XAUUSD", "en")).toBe("0.355");
  expect(formatTradePrice(4051.6, "XAUUSD", "en")).toBe("4,051.60");
  expect(formatTradePrice(null, "XAUUSD", "en")).toBe("—");
});
