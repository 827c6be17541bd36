import type { Candle } from "./bars/candle";
import { CANDLE_TIMEFRAMES } from "./bars/timeframes";
import type { Quote } from "./quote";
import { CHART_RANGES, RANGE_DEFINITIONS } from "./ranges";

export function quoteOf(symbol: string, fields: Partial<Quote> = {}): Quote {
  return {
    symbol,
    bid: 2000,
    formattedPrice: "2,000.00",
    change24H: 1,
    changePct24H: 0.05,
    formattedChange: "+1.00",
    formattedChangePct: "+0.05%",
    high24H: 2010,
    low24H: 1990,
    volatility24H: 0.8,
    sparkline: [1999, 2000],
    stale: false,
    lastUpdated: 1_750_248_000_000,
    lastTradeUtc: 1_750_248_000,
    baseCurrency: symbol.slice(0, 3),
    quoteCurrency: symbol.slice(3),
    decimals: null,
    ...fields,
  };
}

/** Bars in steps of `span` seconds whose last one opens at `lastTime`. */
export function barsUpTo(lastTime: number, count: number, span = 900): Candle[] {
  return Array.from({ length: count }, (_, i) => ({
    time: lastTime - (count - 1 - i) * span,
    open: 2000,
    high: 2002,
    low: 1999,
    close: 2001,
    volume: 10,
  }));
}

/** The site's answer to a request for M15 bars of gold. */
export function historyReply(candles: Candle[], fields: Record<string, unknown> = {}) {
  return {
    ok: true,
    source: "mt4",
    symbol: "XAUUSD",
    timeframe: "M15",
    requested: 500,
    returned: candles.length,
    candles,
    stale: false,
    historySource: "broker",
    reason: null,
    receivedAtUtc: 1_750_248_000,
    brokerNow: null,
    forming: null,
    ...fields,
  };
}

/** The site's answer for a symbol with enough bars of everything. */
export function availabilityReply() {
  const asOfUtc = 1_750_248_000;
  const enough = {
    barsAvailable: 200,
    exportedBars: 200,
    rawInsufficient: false,
    sufficient: true,
    asOfUtc,
    status: "available",
  };
  return {
    ok: true,
    symbol: "XAUUSD",
    timeframes: CANDLE_TIMEFRAMES.map((tf) => ({ tf, ...enough })),
    ranges: CHART_RANGES.map((range) => ({ range, ...RANGE_DEFINITIONS[range], ...enough })),
    asOfUtc,
  };
}
