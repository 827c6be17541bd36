/*
 * Checks the figures made of backtest rows: tier summaries, the order of markets, totals over all
 * rows, and the limit for a high drawdown. The first three read the same five rows, so a changed
 * row shifts several expectations.
 */
import { expect, test } from "vitest";
import { isHighDrawdownPct } from "./highDrawdown";
import { coveredDays, marketResults, summariseEngine, symbolCount } from "./strategyBacktest";
import { rowOf } from "./testRows";

const rows = [
  rowOf("grid-balanced", "USDJPY", { totalReturnPct: 3, maxDrawdownPct: 12, trades: 8 }),
  rowOf("grid-balanced", "EURUSD", { totalReturnPct: null, maxDrawdownPct: 40, trades: 2 }, 364.5),
  rowOf("grid-balanced", "AUDUSD", { totalReturnPct: 3, winRatePct: 50 }, null),
  rowOf("grid-balanced", "XAUUSD", { totalReturnPct: -1 }, 30),
  rowOf("trend-balanced", "XAUUSD", { totalReturnPct: 90 }),
];

test("a tier's summary counts the markets with a return, and any market's other figures", () => {
  const [conservative, balanced] = summariseEngine(rows, "grid");
  // EURUSD has no return, so the returns are 3, 3 and -1, yet its drawdown of 40 and its 2 trades
  // count: the median of 8 and 2 is 5. USDJPY is the best because it comes before AUDUSD in the
  // rows.
  expect(balanced).toEqual({
    tier: "balanced",
    symbols: 3,
    profitable: 2,
    medianReturnPct: 3,
    worstDrawdownPct: 40,
    best: { symbol: "USDJPY", totalReturnPct: 3 },
    timeframe: "H1",
    medianTrades: 5,
    medianWinRatePct: 50,
  });
  expect(conservative).toMatchObject({ symbols: 0, medianReturnPct: null, best: null });
});

test("markets stand from the best to the worst, those without a return last", () => {
  const symbols = marketResults(rows, "grid").balanced.map((market) => market.symbol);
  // Equal returns of 3 are put in order by symbol.
  expect(symbols).toEqual(["AUDUSD", "USDJPY", "XAUUSD", "EURUSD"]);
});

test("the covered days and symbols are those of all rows", () => {
  expect(coveredDays(rows)).toBe(365);
  expect(coveredDays([])).toBeNull();
  expect(symbolCount(rows)).toBe(4);
});

// 24.96 is below 25, but rounds to 25.0 at one decimal.
test.each([
  [24.95, false],
  [24.96, true],
  [25, true],
  [null, false],
])("a drawdown of %s counts as high by its shown figure: %s", (drawdown, isHigh) => {
  expect(isHighDrawdownPct(drawdown)).toBe(isHigh);
});
