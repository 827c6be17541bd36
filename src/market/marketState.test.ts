import { expect, test } from "vitest";
import {
  INITIAL_MARKET_STATE,
  inWeekendClose,
  quoteMissingAfterBook,
  readMarketState,
  withWeekendClose,
} from "./marketState";
import { quoteOf } from "./testMarket";

const SATURDAY = Date.parse("2025-06-21T12:00Z");

test.each([
  ["2025-06-20T20:59:59Z", false],
  ["2025-06-20T21:00:00Z", true],
  ["2025-06-22T21:59:59Z", true],
  ["2025-06-22T22:00:00Z", false],
  ["2025-01-17T21:59:59Z", false],
  ["2025-01-17T22:00:00Z", true],
])("the weekend in New York at %s: %s", (time, closed) => {
  expect(inWeekendClose(Date.parse(time))).toBe(closed);
});

test("a feed whose prices all stopped for the weekend is closed, not stale", () => {
  const stale = quoteOf("XAUUSD", { stale: true });
  const fresh = quoteOf("EURUSD");
  const market = { ...INITIAL_MARKET_STATE, state: "stale" as const };
  expect(withWeekendClose(market, [stale], SATURDAY).state).toBe("market_closed");
  expect(withWeekendClose(market, [stale, fresh], SATURDAY)).toBe(market);
  expect(withWeekendClose(market, [], SATURDAY)).toBe(market);
  expect(withWeekendClose(market, [stale], Date.parse("2025-06-18T12:00Z"))).toBe(market);
  const offline = { ...market, state: "offline" as const };
  expect(withWeekendClose(offline, [stale], SATURDAY)).toBe(offline);
});

test("a quote is missing only once the feed has answered", () => {
  expect(quoteMissingAfterBook("connecting", null)).toBe(false);
  expect(quoteMissingAfterBook("ok", null)).toBe(true);
  expect(quoteMissingAfterBook("ok", quoteOf("XAUUSD"))).toBe(false);
});

test("a state that nobody knows reads as offline, a time that no date can hold as none", () => {
  const odd = { state: "", asOfUtc: 1e20, unavailable: ["USOIL", 3] };
  expect(readMarketState(odd)).toMatchObject({
    state: "offline",
    asOfUtc: null,
    unavailable: ["USOIL"],
  });
  expect(readMarketState("ok")).toBeNull();
});
