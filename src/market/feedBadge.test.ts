/*
 * Checks what the badge says in various feed states, and whether its time is the symbol's, the
 * book's or the feed's.
 */
import { expect, test } from "vitest";
import { type FeedBadge, feedBadge } from "./feedBadge";
import { type FeedState, INITIAL_MARKET_STATE } from "./marketState";
import { quoteOf } from "./testMarket";

/**
 * The times differ so that a result tells its source: 500 and 800 are trades, 900 is the feed's
 * `asOfUtc`. A stale feed falls back on 900 for USDJPY, which has no quote, while an offline one
 * gives 900 even for XAUUSD.
 */
const QUOTES = {
  XAUUSD: quoteOf("XAUUSD", { lastTradeUtc: 500, stale: true }),
  EURUSD: quoteOf("EURUSD", { lastTradeUtc: 800 }),
  USDJPY: null,
};

test.each<[FeedState, string | undefined, FeedBadge["says"], number | null]>([
  ["connecting", "EURUSD", "connecting", null],
  ["awaiting_data", undefined, "connecting", null],
  ["ok", "EURUSD", "live", null],
  ["ok", "USDJPY", "live", null],
  ["ok", "XAUUSD", "stale", 500],
  ["ok", undefined, "live", null],
  ["market_closed", "XAUUSD", "closed", 500],
  ["market_closed", undefined, "closed", 800],
  ["stale", "USDJPY", "stale", 900],
  ["offline", "XAUUSD", "offline", 900],
  ["offline", "USOIL", "unavailable", null],
])("a feed that is %s, for %s: %s since %s", (state, symbol, says, sinceUtc) => {
  const market = { ...INITIAL_MARKET_STATE, state, asOfUtc: 900, unavailable: ["USOIL"] };
  expect(feedBadge(market, QUOTES, symbol)).toEqual({ says, sinceUtc });
});
