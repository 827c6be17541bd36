/*
 * Sums up the feed from the latest tick of every symbol, each read at that symbol's own feed
 * clock.
 */
import type { MarketState } from "../../src/market/marketState";
import { CANONICAL_SYMBOLS } from "../../src/market/symbols";
import type { Site } from "../site";
import { feedClock, siteNow, utcOf } from "./clock";
import { lastTick } from "./priceBars";

/** What the site says about its price feed. */
export function marketState(site: Site): MarketState {
  const { state, source, symbols } = site.scenario.feed;
  const ticks = CANONICAL_SYMBOLS.map((symbol) => lastTick(symbol, feedClock(site, symbol).now));
  // The newest tick counts, so one resting or stale symbol does not age the whole feed.
  const asOfUtc = utcOf(Math.max(...ticks.map((tick) => tick.time)));
  // A state set in the scenario wins; null leaves it to the market's hours.
  return {
    state: state ?? (ticks.some((tick) => tick.isOpen) ? "ok" : "market_closed"),
    asOfUtc,
    ageSec: Math.floor(siteNow(site) / 1000) - asOfUtc,
    hostname: "localhost",
    source,
    detail: "",
    unavailable: CANONICAL_SYMBOLS.filter((symbol) => symbols[symbol] === "unavailable"),
  };
}
