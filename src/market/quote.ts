import {
  asFlag,
  asMilliseconds,
  asNumber,
  asPositive,
  asSeconds,
  asText,
} from "../platform/fields";
import { listOf, oneOf, orElse, recordReader } from "../platform/recordReader";

/** One symbol's live figures. A figure the site doesn't have is null. */
export interface Quote {
  symbol: string;
  bid: number;
  formattedPrice: string;
  change24H: number | null;
  changePct24H: number | null;
  formattedChange: string;
  formattedChangePct: string;
  high24H: number | null;
  low24H: number | null;
  volatility24H: number | null;
  sparkline: number[];
  /** The feed has no fresh price for the symbol, or the app has heard nothing for a while. */
  stale: boolean;
  /** UTC milliseconds; 0 when unknown. */
  lastUpdated: number;
  /** UTC seconds; 0 when unknown. */
  lastTradeUtc: number;
  baseCurrency: string;
  quoteCurrency: string;
  /** Price decimals of the 24-hour figures. */
  decimals: number | null;
}

/** Quotes by symbol; null until a symbol's first one arrives. */
export type Quotes = Record<string, Quote | null>;

const textOrNone = orElse(asText, "");

export const readQuote: (value: unknown) => Quote | null = recordReader(
  {
    symbol: (value) => asText(value) || null,
    bid: asPositive,
    formattedPrice: textOrNone,
    formattedChange: textOrNone,
    formattedChangePct: textOrNone,
    sparkline: orElse(listOf(asNumber), []),
    stale: asFlag,
    lastUpdated: orElse(asMilliseconds, 0),
    lastTradeUtc: orElse(asSeconds, 0),
    baseCurrency: textOrNone,
    quoteCurrency: textOrNone,
  },
  {
    change24H: asNumber,
    changePct24H: asNumber,
    high24H: asNumber,
    low24H: asNumber,
    volatility24H: asNumber,
    // Writing a number with an impossible count of decimals throws.
    decimals: oneOf([0, 1, 2, 3, 4, 5, 6, 7, 8]),
  },
);

type MaybeQuote = Quote | null | undefined;

/** A symbol's price now; null while there is no fresh one. */
export function livePrice(quote: MaybeQuote): number | null {
  return quote && !quote.stale ? quote.bid : null;
}

/** When the symbol's last real price came in, UTC seconds. */
export function closedQuoteTimeUtc(quote: MaybeQuote): number | null {
  if (!quote || quote.lastTradeUtc <= 0) return null;
  if (quote.lastUpdated <= 0) return quote.lastTradeUtc;
  return Math.min(quote.lastTradeUtc, Math.floor(quote.lastUpdated / 1000));
}

/** When the last real price of any of the quotes came in, UTC seconds. */
export function closedBookTimeUtc(quotes: readonly MaybeQuote[]): number | null {
  return Math.max(0, ...quotes.map((quote) => closedQuoteTimeUtc(quote) ?? 0)) || null;
}

export function selectedSymbolIsStale(quote: MaybeQuote): boolean {
  return quote?.stale === true;
}
