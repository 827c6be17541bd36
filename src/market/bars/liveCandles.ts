import { closedQuoteTimeUtc, type Quote } from "../quote";
import type { Candle } from "./candle";
import type { CandleHistory } from "./candleHistory";
import { BAR_SECONDS } from "./timeframes";

/**
 * A chart's bars between two answers of the site. Prices go on to move the bar in progress, and one
 * that is paid after its end begins the next bar before the site has told of it.
 */
interface LiveCandles {
  history: CandleHistory | null;
  quote: Quote | null;
  /** The bars that the site hasn't closed, oldest first. */
  open: readonly Candle[];
}

export const NO_CANDLES: LiveCandles = { history: null, quote: null, open: [] };

/** Takes the site's latest bars and the latest price; null where they aren't current. */
export function followMarket(
  held: LiveCandles,
  history: CandleHistory | null,
  quote: Quote | null,
): LiveCandles {
  if (held.history === history && held.quote === quote) return held;
  if (!history) return { ...NO_CANDLES, quote };
  // Without a price that moves them, bars stand still until the site speaks of them.
  const known = quote ? held.open : [];
  const open = held.history === history ? held.open : withHistory(known, history);
  return { history, quote, open: quote ? withQuote(open, history, quote) : open };
}

/** The site's word on its open bars, with every price that was seen in them. */
function withHistory(open: readonly Candle[], { candles, forming }: CandleHistory) {
  const closed = candles.at(-1)?.time ?? 0;
  const held = open.filter(({ time }) => time > closed);
  if (!forming) return held;
  const seen = held.find(({ time }) => time === forming.time) ?? forming;
  const { close } = forming;
  const bar = [seen.high, seen.low, close].reduce(withPrice, forming);
  return [bar, ...held.filter(({ time }) => time > forming.time)];
}

function withQuote(open: readonly Candle[], history: CandleHistory, quote: Quote) {
  const bar = open.at(-1);
  const { brokerNow, receivedAtUtc, timeframe } = history;
  const paidAt = closedQuoteTimeUtc(quote);
  if (!bar || !brokerNow || !receivedAtUtc || !paidAt) return open;
  // The site's bars know newer ones.
  if (paidAt < receivedAtUtc) return open;
  const age = paidAt + brokerNow - receivedAtUtc - bar.time;
  const span = BAR_SECONDS[timeframe];
  // After a longer silence there may be bars in between, which only the site knows.
  if (age < 0 || age >= 2 * span) return open;
  if (age < span) return [...open.slice(0, -1), withPrice(bar, quote.bid)];
  // It begins at its own first price: the last one before may be as old as the phone's sleep.
  const { bid } = quote;
  const next = { time: bar.time + span, open: bid, high: bid, low: bid, close: bid, volume: 0 };
  return [...open, next];
}

function withPrice(bar: Candle, price: number): Candle {
  const { high, low } = bar;
  return { ...bar, high: Math.max(high, price), low: Math.min(low, price), close: price };
}
