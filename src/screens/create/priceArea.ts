import { pathThrough } from "../../charts/pathThrough";
import type { PriceSeries } from "../../data/createPriceSeriesReader";
import type { Quote } from "../../market/quote";

/** The line's width in its own units; it is stretched to its place. */
export const AREA_WIDTH = 455;

const PADDING = 12;
const LABEL_DISTANCE = 14;

interface PriceArea {
  low: number;
  high: number;
  line: string;
  area: string;
  /** The live price, or the last close while there is none. */
  live: ScaleLabel;
  labels: ScaleLabel[];
}

interface ScaleLabel {
  text: string;
  y: number;
}

/** Lays a price line out over a height that also holds the live price. */
export function priceArea(
  { points, yLabels, currentPrice, minPrice, maxPrice, decimals }: PriceSeries,
  quote: Pick<Quote, "bid" | "formattedPrice"> | null,
  height: number,
): PriceArea {
  const isLive = quote !== null && quote.bid > 0;
  const price = isLive ? quote.bid : currentPrice;
  const low = Math.min(minPrice, price);
  const high = Math.max(maxPrice, price);
  const yOf = (value: number) =>
    height - PADDING - ((value - low) / (high - low || 1)) * (height - 2 * PADDING);

  const step = AREA_WIDTH / Math.max(points.length - 1, 1);
  const line = pathThrough(
    points.map((point, index) => ({ x: index * step, y: yOf(point.price) })),
  );
  const live = {
    text: isLive ? quote.formattedPrice : currentPrice.toFixed(decimals),
    y: yOf(price),
  };
  const labels: ScaleLabel[] = [];
  for (const value of yLabels) {
    const label = { text: value.toFixed(Math.min(decimals, 4)), y: yOf(value) };
    const isClear = [live, ...labels].every(({ y }) => Math.abs(y - label.y) >= LABEL_DISTANCE);
    if (isClear) labels.push(label);
  }
  return { low, high, line, area: `${line}V${height}H0Z`, live, labels };
}
