import { brokerToUtc, mt4OffsetSec, utcMsToBroker } from "../../src/market/clock/brokerClock";
import type { CanonicalSymbol } from "../../src/market/symbols";
import type { Site } from "../site";

const HOUR = 3_600;

/** The site's time in UTC milliseconds: the real one, unless the scenario moves it. */
export function siteNow(site: Site): number {
  return Date.now() + site.scenario.clock.aheadMs;
}

/** The same moment in the seconds of the broker's clock. */
export function brokerNow(site: Site): number {
  return utcMsToBroker(siteNow(site), mt4OffsetSec);
}

/** The UTC second of a moment on the broker's clock. */
export function utcOf(brokerSec: number): number {
  return brokerToUtc(brokerSec, mt4OffsetSec);
}

/** Up to when the feed knows a symbol's prices, on the broker's clock, and whether more come in. */
export function feedClock(site: Site, symbol: CanonicalSymbol): { now: number; isLive: boolean } {
  const { state, symbols } = site.scenario.feed;
  const now = brokerNow(site);
  const isLive = (state === null || state === "ok") && symbols[symbol] !== "stale";
  return { now: isLive ? now : now - (now % HOUR) - HOUR, isLive };
}
