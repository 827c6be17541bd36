import { CANDLE_TIMEFRAMES } from "./candleHistory";
import { CHART_RANGES, RANGE_DEFINITIONS } from "./ranges";

export type Row = Record<string, unknown>;

/** The site's answer for a symbol with as many bars of every timeframe. */
export function availabilityReply(exportedBars = 200, symbol = "XAUUSD") {
  const rowOf = (required: number) => ({
    barsAvailable: exportedBars,
    exportedBars,
    rawInsufficient: false,
    sufficient: exportedBars >= required,
    asOfUtc: 1_750_248_000,
    status: exportedBars >= required ? "available" : "insufficient",
  });
  return {
    ok: true,
    symbol,
    timeframes: CANDLE_TIMEFRAMES.map((tf): Row => ({ tf, ...rowOf(96) })),
    ranges: CHART_RANGES.map((range): Row => {
      const definition = RANGE_DEFINITIONS[range];
      return { range, ...definition, ...rowOf(definition.barsRequired) };
    }),
    asOfUtc: 1_750_248_000,
  };
}
