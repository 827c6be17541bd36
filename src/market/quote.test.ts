import { expect, test } from "vitest";
import { closedBookTimeUtc, closedQuoteTimeUtc, readQuote } from "./quote";
import { quoteOf } from "./testMarket";

test("a quote needs a symbol and a price; other figures may be missing", () => {
  expect(readQuote({ symbol: "", bid: 1 })).toBeNull();
  expect(readQuote({ symbol: "XAUUSD", bid: "2000" })).toBeNull();
  expect(readQuote({ symbol: "XAUUSD", bid: 0 })).toBeNull();
  expect(readQuote(null)).toBeNull();
  const spoilt = { stale: "true", sparkline: [1, null], decimals: -1 };
  expect(readQuote({ symbol: "XAUUSD", bid: 2000, ...spoilt })).toEqual(
    quoteOf("XAUUSD", {
      formattedPrice: "",
      change24H: null,
      changePct24H: null,
      formattedChange: "",
      formattedChangePct: "",
      high24H: null,
      low24H: null,
      volatility24H: null,
      sparkline: [1],
      lastUpdated: 0,
      lastTradeUtc: 0,
      baseCurrency: "",
      quoteCurrency: "",
    }),
  );
});

test.each([
  ["never traded", 0, 5_000_000, null],
  ["updated after the trade", 100, 200_000, 100],
  ["updated before the trade", 100, 99_999, 99],
  ["update time unknown", 100, 0, 100],
])("the last real price: %s", (_, lastTradeUtc, lastUpdated, time) => {
  expect(closedQuoteTimeUtc(quoteOf("XAUUSD", { lastTradeUtc, lastUpdated }))).toBe(time);
});

test("the book's last real price is its newest", () => {
  const quotes = [50, 80, 0].map((lastTradeUtc) => quoteOf("XAUUSD", { lastTradeUtc }));
  expect(closedBookTimeUtc([null, ...quotes])).toBe(80);
  expect(closedBookTimeUtc([null])).toBeNull();
});
