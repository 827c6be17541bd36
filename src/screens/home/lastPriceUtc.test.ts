import { expect, test } from "vitest";
import { quoteOf } from "../../market/testMarket";
import { lastPriceUtc } from "./lastPriceUtc";

test("a moving price counts from its arrival, one that stopped from its last trade", () => {
  const quotes = {
    XAUUSD: quoteOf("XAUUSD", { lastUpdated: 5_000_500, lastTradeUtc: 4_000 }),
    EURUSD: quoteOf("EURUSD", { lastUpdated: 5_100_000, lastTradeUtc: 4_500, stale: true }),
    GBPUSD: null,
  };
  expect(lastPriceUtc(quotes, "ok")).toBe(5_000);
  expect(lastPriceUtc(quotes, "market_closed")).toBe(4_500);
  expect(lastPriceUtc({}, "ok")).toBeNull();
});
