import { PRICE_MARK_DISTANCE } from "./axisSizes";
import { tickSpan } from "./tickSpan";

/** Kept free above the highest and below the lowest value, in parts of the pane's height. */
const MARGIN = 0.08;

interface PriceAxisMark {
  coord: number;
  /** The value that the mark stands for. */
  logical: number;
}

export interface PriceScaleLayout {
  height: number;
  priceToCoordinate(price: number): number;
  coordinateToPrice(coordinate: number): number;
  /** From the highest value down. */
  marks: PriceAxisMark[];
}

/** Fits the values between two bounds into the pane's height, with marks at round values. */
export function autoPriceScale(lowest: number, highest: number, height: number): PriceScaleLayout {
  const widening = lowest === highest ? 0.05 : 0;
  const low = lowest - widening;
  // Widening doesn't tell numbers apart that are too large for it.
  const range = highest + widening - low || 1;
  const bottom = height - 1 - MARGIN * height;
  const innerHeight = bottom - MARGIN * height;

  const priceToCoordinate = (price: number) => bottom - (innerHeight * (price - low)) / range;
  const coordinateToPrice = (coordinate: number) =>
    low + (range * (bottom - coordinate)) / innerHeight;

  const top = coordinateToPrice(0);
  const end = coordinateToPrice(height - 1);
  const span = tickSpan(top, end, ((top - end) * PRICE_MARK_DISTANCE) / height);
  const first = Math.floor(top / span);
  const marks = Array.from({ length: first - Math.floor(end / span) }, (_, below) => {
    const logical = (first - below) * span;
    return { logical, coord: priceToCoordinate(logical) };
  });
  return { height, priceToCoordinate, coordinateToPrice, marks };
}
