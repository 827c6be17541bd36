/*
 * Works out each quote afresh from the seeded prices, with nothing kept between requests. The
 * scenario decides which symbols have a quote and how far the feed's clock has come; the latest
 * tick gives the price, and closed minutes give the day's figures.
 */
import type { Quote } from "../../src/market/quote";
import { CANONICAL_SYMBOLS, type CanonicalSymbol, defaultDecimals } from "../../src/market/symbols";
import { roundTo } from "../../src/platform/roundTo";
import { formatSigned, formatSignedPct } from "../../src/ui/format";
import type { Site } from "../site";
import { feedClock, utcOf } from "./clock";
import { INSTRUMENTS } from "./instruments";
import { closedBars, lastTick } from "./priceBars";

const MINUTE = 60;
const DAY_MINUTES = 1440;

/** The quotes of every symbol that has one. */
export function quoteBook(site: Site): Quote[] {
  const { state, symbols } = site.scenario.feed;
  if (state === "connecting" || state === "awaiting_data") return [];
  const hasQuote = (symbol: CanonicalSymbol) =>
    symbols[symbol] !== "missing" && symbols[symbol] !== "unavailable";
  return CANONICAL_SYMBOLS.filter(hasQuote).map((symbol) => quoteOf(site, symbol));
}

/** The latest price, and the figures of the last 24 hours of trading. */
function quoteOf(site: Site, symbol: CanonicalSymbol): Quote {
  const { now, isLive } = feedClock(site, symbol);
  const tick = lastTick(symbol, now);
  const { price, time, isOpen } = tick;
  // Counts minutes of trading, not of the clock: on a Monday they reach back over the weekend into
  // Friday.
  const minutes = closedBars(symbol, MINUTE, DAY_MINUTES, now);
  const opening = minutes[0]?.open ?? price;
  // The minute in progress is not among the closed ones, so the tick brings its own high and low.
  const high = Math.max(tick.high, ...minutes.map((bar) => bar.high));
  const low = Math.min(tick.low, ...minutes.map((bar) => bar.low));
  const decimals = defaultDecimals(symbol);
  const change = roundTo(price - opening, decimals);
  const changePct = (change / opening) * 100;
  return {
    symbol,
    bid: price,
    formattedPrice: price.toLocaleString("en-US", {
      minimumFractionDigits: decimals,
      maximumFractionDigits: decimals,
    }),
    change24H: change,
    changePct24H: changePct,
    formattedChange: formatSigned(change, decimals),
    formattedChangePct: formatSignedPct(changePct),
    high24H: high,
    low24H: low,
    volatility24H: ((high - low) / opening) * 100,
    sparkline: minutes.filter((_, at) => at % 60 === 59).map((bar) => bar.close),
    stale: !isLive || !isOpen,
    lastUpdated: utcOf(time) * 1000,
    lastTradeUtc: utcOf(time),
    baseCurrency: INSTRUMENTS[symbol].base,
    quoteCurrency: INSTRUMENTS[symbol].quote,
    decimals,
  };
}
