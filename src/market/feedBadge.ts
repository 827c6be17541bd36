import type { MarketState } from "./marketState";
import {
  closedBookTimeUtc,
  closedQuoteTimeUtc,
  type Quote,
  type Quotes,
  selectedSymbolIsStale,
} from "./quote";

type FeedCondition = "connecting" | "live" | "closed" | "stale" | "offline";

export interface FeedBadge {
  says: FeedCondition | "unavailable";
  /** Since when a closed, stale or offline feed has had no new price, UTC seconds. */
  sinceUtc: number | null;
}

/** How the feed does; with a quote, how it does for that symbol. */
export function feedCondition(market: MarketState, quote?: Quote | null): FeedCondition {
  switch (market.state) {
    case "connecting":
    case "awaiting_data":
      return "connecting";
    case "ok":
      return selectedSymbolIsStale(quote) ? "stale" : "live";
    case "market_closed":
      return "closed";
    default:
      return market.state;
  }
}

/** What a badge says of a symbol's prices, or without a symbol of the whole book's. */
export function feedBadge(market: MarketState, quotes: Quotes, symbol?: string): FeedBadge {
  if (symbol && market.unavailable.includes(symbol)) return { says: "unavailable", sinceUtc: null };
  const quote = symbol ? quotes[symbol] : null;
  const says = feedCondition(market, quote);
  if (says === "connecting" || says === "live") return { says, sinceUtc: null };
  if (says === "offline") return { says, sinceUtc: market.asOfUtc };
  const closed = symbol ? closedQuoteTimeUtc(quote) : closedBookTimeUtc(Object.values(quotes));
  return { says, sinceUtc: closed ?? market.asOfUtc };
}
