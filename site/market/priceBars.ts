import type { Candle } from "../../src/market/bars/candle";
import { type CanonicalSymbol, defaultDecimals } from "../../src/market/symbols";
import { roundTo } from "../../src/platform/roundTo";
import { dailyClose, dailyMove } from "./dailyClose";
import { INSTRUMENTS } from "./instruments";
import { seededRandom } from "./seededRandom";

// The seeded market: the same prices for every request, and nothing to store. All times are on the
// broker's clock. Its days run from 17:00 to 17:00 in New York, so it trades from Monday to Friday.

const DAY = 86_400;
const HOUR = 3_600;
const MINUTE = 60;

/** Seconds from one price to the next. */
const TICK = 2;

/** The newest `count` bars of `span` seconds that have closed. */
export function closedBars(
  symbol: CanonicalSymbol,
  span: number,
  count: number,
  now: number,
): Candle[] {
  return begunBars(symbol, span, count + 1, now)
    .filter((bar) => bar.time + span <= now)
    .slice(-count);
}

interface Tick {
  price: number;
  time: number;
  /** The highest and the lowest price of its minute so far. */
  high: number;
  low: number;
  /** The market is open, so that the next price is under way. */
  isOpen: boolean;
}

/** The latest price. */
export function lastTick(symbol: CanonicalSymbol, now: number): Tick {
  const [bar] = begunBars(symbol, MINUTE, 1, now) as [Candle];
  const passed = Math.min(now - (now % TICK) - bar.time, MINUTE);
  const price = priceWithin(symbol, bar, passed);
  const prices = [price];
  for (let at = 0; at < passed; at += TICK) prices.push(priceWithin(symbol, bar, at));
  return {
    price,
    time: bar.time + passed,
    high: Math.max(...prices),
    low: Math.min(...prices),
    isOpen: now < bar.time + MINUTE,
  };
}

/** The price at a second of a minute's bar. */
function priceWithin(symbol: CanonicalSymbol, bar: Candle, second: number): number {
  const way = second / MINUTE;
  const stray = (seededRandom(`${symbol}:${bar.time + second}`)() - 0.5) * (bar.high - bar.low);
  const price = bar.open + (bar.close - bar.open) * way + stray * 4 * way * (1 - way);
  return roundTo(Math.min(Math.max(price, bar.low), bar.high), defaultDecimals(symbol));
}

/** The newest bars up to the one in progress, which is whole already. */
function begunBars(symbol: CanonicalSymbol, span: number, count: number, now: number): Candle[] {
  const latestFirst: Candle[][] = [];
  for (let day = tradingDayAt(now), found = 0; found < count; day--) {
    const begun = barsOfDay(symbol, day, span).filter((bar) => bar.time <= now);
    latestFirst.push(begun);
    found += begun.length;
  }
  return latestFirst.reverse().flat().slice(-count);
}

/** The bars that opened and closed between two moments, one trading day after the other. */
export function* barsByDay(
  symbol: CanonicalSymbol,
  span: number,
  from: number,
  to: number,
): Generator<Candle[]> {
  for (let day = tradingDayAt(from); startOf(day) < to; day++) {
    const bars = walkThroughDay(symbol, day, span);
    yield bars.filter((bar) => bar.time >= from && bar.time + span <= to);
  }
}

/** Days of hours and more, of which one request may need a thousand. */
const keptDays = new Map<string, Candle[]>();
const KEPT_DAYS = 20_000;

function barsOfDay(symbol: CanonicalSymbol, day: number, span: number): Candle[] {
  const key = `${symbol}:${day}:${span}`;
  const bars = keptDays.get(key) ?? walkThroughDay(symbol, day, span);
  if (keptDays.size >= KEPT_DAYS) keptDays.clear();
  if (span >= HOUR) keptDays.set(key, bars);
  return bars;
}

/** A random walk from the last day's close to this day's, minute by minute, busiest at noon. */
function walkThroughDay(symbol: CanonicalSymbol, day: number, span: number): Candle[] {
  const random = seededRandom(`${symbol}:${day}`);
  const start = startOf(day);
  const opens = INSTRUMENTS[symbol].restsDaily ? start + HOUR : start;
  const minutes = (start + DAY - opens) / MINUTE;
  const close = dailyClose(symbol, day);
  const pace = (close * dailyMove(symbol) * (1 + 2 * random())) / Math.sqrt(minutes);
  const bars: Candle[] = [];
  let bar: Candle | undefined;
  let price = dailyClose(symbol, day - 1);
  for (let minute = 0; minute < minutes; minute++) {
    const time = opens + minute * MINUTE;
    if (!bar || time >= bar.time + span) {
      bar = { time: time - (time % span), open: price, high: price, low: price, close, volume: 0 };
      bars.push(bar);
    }
    const left = minutes - minute;
    const busy = 0.6 + (3.2 * minute * left) / minutes ** 2;
    const reach = pace * busy;
    price += (close - price) / left + reach * Math.sqrt(1 - 1 / left) * (2 * random() - 1);
    bar.high = Math.max(bar.high, price + 0.5 * reach * random());
    bar.low = Math.min(bar.low, price - 0.5 * reach * random());
    bar.close = price;
    bar.volume += Math.ceil(150 * busy * random());
  }
  const decimals = defaultDecimals(symbol);
  for (const side of ["open", "high", "low", "close"] as const) {
    for (const walked of bars) walked[side] = roundTo(walked[side], decimals);
  }
  return bars;
}

/** Counts Monday to Friday alone, from the Monday before the clock's first day, a Thursday. */
function tradingDayAt(now: number): number {
  const day = Math.floor(now / DAY) + 3;
  return Math.floor(day / 7) * 5 + Math.min(day % 7, 4);
}

function startOf(tradingDay: number): number {
  return (Math.floor(tradingDay / 5) * 7 + (tradingDay % 5) - 3) * DAY;
}
