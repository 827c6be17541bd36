import type { PriceBar } from "../../market/bars/candle";
import { rangeOf } from "../rangeOf";
import { type PriceScale, priceScale } from "./priceScale";

/** Where the bars and prices of a still chart lie. */
export interface CandleScale extends PriceScale {
  /** The prices at the lower and the upper edge. */
  low: number;
  high: number;
  /** Of the area that the bars share. */
  width: number;
  /** The middle of a bar. */
  xOf(index: number): number;
}

/** Free above and below the prices in view, in parts of their span. */
const MARGIN = 0.06;

/** Fits all bars into a box, together with other prices that have to be in view. */
export function candleScale(
  bars: readonly PriceBar[],
  inView: readonly number[],
  { width, height }: { width: number; height: number },
): CandleScale {
  const prices = rangeOf([...bars.flatMap((bar) => [bar.low, bar.high]), ...inView]);
  const margin = (prices.high - prices.low) * MARGIN || prices.high * 0.001 || 1;
  const low = prices.low - margin;
  const high = prices.high + margin;
  return {
    ...priceScale(low, high, 0, height),
    low,
    high,
    width,
    xOf: (index) => ((index + 0.5) * width) / bars.length,
  };
}
