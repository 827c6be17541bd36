import { CANDLE_TIMEFRAMES } from "../../src/market/bars/timeframes";
import { type Capability, CHART_RANGES, RANGE_DEFINITIONS } from "../../src/market/ranges";

/** The most bars that one request gets; the seeded market always has them. */
export const MAX_BARS = 1000;

/** Which charts a symbol has enough history for: all of them. */
export function availability(symbol: string, asOfUtc: number) {
  const enough: Capability = {
    barsAvailable: MAX_BARS,
    exportedBars: MAX_BARS,
    rawInsufficient: false,
    sufficient: true,
    asOfUtc,
    status: "available",
  };
  return {
    ok: true,
    symbol,
    asOfUtc,
    timeframes: CANDLE_TIMEFRAMES.map((tf) => ({ tf, ...enough })),
    ranges: CHART_RANGES.map((range) => ({ range, ...RANGE_DEFINITIONS[range], ...enough })),
  };
}
