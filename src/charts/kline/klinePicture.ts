import type { Candle } from "../../market/candle";
import type { TickMark } from "../axis/buildTickMarks";
import { type BarShapes, type BarWidths, barShapes, barWidths, linePath } from "./barShapes";
import { extremes, type PriceScale, priceMarks, priceScale } from "./priceScale";
import { slotOf, type TimeWindow } from "./timeWindow";

/** Shares of the height: above the highest bar, below the lowest, and for the largest volume. */
const TOP = 0.08;
const BOTTOM = 0.24;
const VOLUME = 0.17;

/** The least distance between two price labels, and from a label to the chart's edge. */
const LABEL_GAP = 36;
const LABEL_EDGE = 8;

/** The area of the bars, in layout units. */
export interface Pane {
  width: number;
  height: number;
  pixelRatio: number;
}

export interface DrawnSeries {
  bars: readonly Candle[];
  /** One list a line to draw, with a value for every bar. */
  averages: readonly (readonly (number | null)[])[];
  digits: number;
}

/** What a chart shows of its series at one moment. Paths count in whole pixels. */
export interface KlinePicture {
  shapes: BarShapes;
  widths: BarWidths;
  averages: string[];
  grid: string;
  prices: { text: string; y: number }[];
  times: { mark: TickMark; x: number }[];
  scale: PriceScale;
  /** The bars with the highest and the lowest price in view. */
  highest: Extreme;
  lowest: Extreme;
  /** The middle of a bar in layout units. */
  xOf(index: number): number;
}

interface Extreme {
  text: string;
  x: number;
  y: number;
}

export function klinePicture(
  { bars, averages, digits }: DrawnSeries,
  window: TimeWindow,
  pane: Pane,
  marks: readonly TickMark[],
): KlinePicture {
  const { pixelRatio, height } = pane;
  const from = Math.max(0, Math.floor(window.left));
  const to = Math.min(bars.length, Math.ceil(window.right));
  const found = extremes(bars, from, to);
  const low = bars[found.lowest]?.low ?? 0;
  const high = bars[found.highest]?.high ?? 0;
  // Bars without any movement lie in the middle.
  const margin = high > low ? 0 : 5 * 10 ** -digits;
  const scale = priceScale(low - margin, high + margin, height * TOP, height * (1 - BOTTOM));

  // Bars keep their distances to each other while the picture moves.
  const slot = slotOf(window, pane.width) * pixelRatio;
  const shift = Math.round(-window.left * slot);
  const pixelOf = (index: number) => Math.round((index + 0.5) * slot) + shift;
  const widths = barWidths(slot, pixelRatio);
  const xOf = (index: number) => (pixelOf(index) + (widths.wick % 2) / 2) / pixelRatio;

  const bottom = Math.round(height * pixelRatio);
  const volumeScale = found.volume > 0 ? (bottom * VOLUME) / found.volume : 0;
  const placing = {
    from,
    to,
    xOf: pixelOf,
    yOf: (price: number) => scale.yOf(price) * pixelRatio,
    volumeHeight: (volume: number) => volume * volumeScale,
    bottom,
    leastBody: Math.max(1, Math.floor(pixelRatio)),
  };
  const aroundView = { ...placing, from: Math.max(0, from - 1), to: Math.min(bars.length, to + 1) };

  const prices = priceMarks(scale, LABEL_EDGE, height - LABEL_EDGE, LABEL_GAP, digits).map(
    (price) => ({ text: price.toFixed(digits), y: scale.yOf(price) }),
  );
  const times = marks
    .filter(({ index }) => index >= from && index < to)
    .map((mark) => ({ mark, x: xOf(mark.index) }));
  const extreme = (index: number, price: number) => ({
    text: price.toFixed(digits),
    x: xOf(index),
    y: scale.yOf(price),
  });

  return {
    shapes: barShapes(bars, placing),
    widths,
    averages: averages.map((values) => linePath(values, aroundView)),
    grid: gridPath(prices, times, pane),
    prices,
    times,
    scale,
    highest: extreme(found.highest, high),
    lowest: extreme(found.lowest, low),
    xOf,
  };
}

function gridPath(
  prices: readonly { y: number }[],
  times: readonly { x: number }[],
  { width, height, pixelRatio }: Pane,
): string {
  const half = (Math.max(1, Math.floor(pixelRatio)) % 2) / 2;
  const pixel = (at: number) => Math.floor(at * pixelRatio) + half;
  const across = prices.map(({ y }) => `M0 ${pixel(y)}H${Math.ceil(width * pixelRatio)}`);
  const down = times.map(({ x }) => `M${pixel(x)} 0V${Math.ceil(height * pixelRatio)}`);
  return [...across, ...down].join("");
}
