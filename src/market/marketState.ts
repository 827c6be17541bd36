import { asNumber, asSeconds, asText } from "../platform/fields";
import { listOf, oneOf, orElse, recordReader } from "../platform/recordReader";
import { nyParts } from "./clock/newYorkClock";
import type { Quote } from "./quote";

const FEED_STATES = [
  "connecting",
  "awaiting_data",
  "ok",
  "market_closed",
  "offline",
  "stale",
] as const;
export type FeedState = (typeof FEED_STATES)[number];

/** The source id of the broker's live feed; any other feed is simulated. */
export const LIVE_SOURCE = "cpt-mt4";

/** What the site says about its price feed. */
export interface MarketState {
  state: FeedState;
  /** Time of the feed's latest data, UTC seconds. */
  asOfUtc: number | null;
  /** Age of the feed's newest quote, seconds. */
  ageSec: number | null;
  hostname: string | null;
  source: string;
  detail: string;
  /** Symbols the feed doesn't offer. */
  unavailable: string[];
  /** The app's own word: it gets no prices from the site, whatever the feed does. */
  unreachable?: true;
}

export const INITIAL_MARKET_STATE: MarketState = {
  state: "connecting",
  asOfUtc: null,
  ageSec: null,
  hostname: null,
  source: LIVE_SOURCE,
  detail: "Connecting...",
  unavailable: [],
};

export const readMarketState: (value: unknown) => MarketState | null = recordReader(
  {
    state: orElse(oneOf(FEED_STATES), "offline"),
    source: orElse(asText, ""),
    detail: orElse(asText, ""),
    unavailable: orElse(listOf(asText), []),
  },
  { asOfUtc: asSeconds, ageSec: asNumber, hostname: asText },
);

/** Whether the feed has answered and has no quote of the symbol. */
export function quoteMissingAfterBook(state: FeedState, quote: Quote | null): boolean {
  return !quote && state !== "connecting" && state !== "awaiting_data";
}

/** From Friday 17:00 to Sunday 18:00 in New York. */
export function inWeekendClose(nowMs: number): boolean {
  const { dow, hour } = nyParts(nowMs);
  return dow === 6 || (dow === 5 && hour >= 17) || (dow === 0 && hour < 18);
}

/** Prices that stopped because the market closed are no fault of the feed. */
export function withWeekendClose(
  market: MarketState,
  quotes: readonly Quote[],
  nowMs: number,
): MarketState {
  const closed =
    market.state === "stale" &&
    quotes.length > 0 &&
    quotes.every((quote) => quote.stale) &&
    inWeekendClose(nowMs);
  return closed ? { ...market, state: "market_closed" } : market;
}
