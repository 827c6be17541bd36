/*
 * Checks that a query, once read and written back, gives one full link whatever was left out, and
 * that a row's link carries its own market, engine and preset.
 */
import { expect, test } from "vitest";
import { backtestHref, parseBacktestQuery, writeBacktestQuery } from "./backtestQuery";

// In the last case a full preset id is not a tier, and the space before dca is not trimmed, so
// both fall back to the defaults.
test.each([
  ["", "source=mt4&symbol=XAUUSD&engine=grid&preset=balanced"],
  [
    "source=Dukascopy-All&symbol=usoil&engine=Trend&preset=AGGRESSIVE",
    "source=dukascopy-all&symbol=USOIL&engine=trend&preset=aggressive",
  ],
  ["preset=grid-balanced&engine= dca", "source=mt4&symbol=XAUUSD&engine=grid&preset=balanced"],
])("the query %j means %s", (text, canonical) => {
  expect(writeBacktestQuery(parseBacktestQuery(new URLSearchParams(text)))).toBe(canonical);
});

test("a row links to its own backtest", () => {
  const row = { symbol: "GBPJPY", engine: "breakout", tier: "conservative" } as const;
  expect(backtestHref(row, "dukascopy")).toBe(
    "/backtest?source=dukascopy&symbol=GBPJPY&engine=breakout&preset=conservative",
  );
});
