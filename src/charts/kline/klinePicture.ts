import type { Candle } from "../../market/bars/candle";
import type { TickMark } from "../axis/buildTickMarks";
import { linePixels } from "../axis/hairline";
import {
  averageWidth,
  type BarShapes,
  type BarWidths,
  barShapes,
  barWidths,
  linePath,
  type Strokes,
  volumeShapes,
} from "./barShapes";
import { extremes, type PriceScale, priceMarks, priceScale, spanWith } from "./priceScale";
import { slotOf, type TimeWindow, visibleBars } from "./timeWindow";

/** Shares of the height: above the highest bar, below the lowest, and for the largest volume. */
const TOP = 0.08;
const BOTTOM = 0.24;
const VOLUME = 0.17;

/** The least distance between two price labels, and from a label to the chart's edge. */
export const LABEL_GAP = 28;
export const LABEL_EDGE = 8;

/** Price labels nearer to a tag than this give way to it. */
export const TAG_ROOM = 16;

/** The area of the bars, in layout units. */
export interface Pane {
  width: number;
  height: number;
  pixelRatio: number;
}

interface DrawnSeries {
  bars: readonly Candle[];
  /** One list a line to draw, with a value for every bar. */
  averages: readonly (readonly (number | null)[])[];
  digits: number;
}

/** What a chart shows of its series at one moment. Paths count in whole pixels. */
export interface KlinePicture extends BarShapes {
  volumes: Strokes;
  widths: BarWidths;
  averages: string[];
  averageWidth: number;
  grid: string;
  /** The line at the newest close. */
  lastLine: string;
  prices: PriceLabel[];
  times: TimeLabel[];
  /** The newest close, whose tag stays on the axis while its line is out of view. */
  last: PriceLabel & { tagY: number };
  scale: PriceScale;
  /** Where the highest and the lowest price in view were paid. */
  highest: PriceLabel & { x: number };
  lowest: PriceLabel & { x: number };
  /** The middle of a bar in layout units. */
  xOf(index: number): number;
}

interface PriceLabel {
  text: string;
  y: number;
}

interface TimeLabel extends TickMark {
  time: number;
  x: number;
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
  const inView = visibleBars(window, bars.length);
  const found = extremes(bars, inView);
  const low = bars[found.lowest]?.low ?? 0;
  const high = bars[found.highest]?.high ?? 0;
  const [least, most] = spanWith(averages, inView, low, high);
  // Bars without any movement lie in the middle.
  const margin = most > least ? 0 : 5 * 10 ** -digits;
  const scale = priceScale(least - margin, most + margin, height * TOP, height * (1 - BOTTOM));

  // Bars keep their distances to each other while the picture moves.
  const slot = slotOf(window, pane.width) * pixelRatio;
  const shift = Math.round(-window.left * slot);
  const pixelOf = (index: number) => Math.round((index + 0.5) * slot) + shift;
  const widths = barWidths(slot, pixelRatio);
  const xOf = (index: number) => (pixelOf(index) + (widths.wick % 2) / 2) / pixelRatio;

  const right = Math.ceil(pane.width * pixelRatio);
  const bottom = Math.round(height * pixelRatio);
  const line = linePixels(pixelRatio);
  const lineMiddle = (line % 2) / 2;
  const across = ({ y }: { y: number }) => `M0 ${Math.round(y * pixelRatio) + lineMiddle}H${right}`;
  const down = ({ x }: { x: number }) => `M${Math.floor(x * pixelRatio) + lineMiddle} 0V${bottom}`;

  const volumeScale = found.volume > 0 ? (bottom * VOLUME) / found.volume : 0;
  const placing = {
    from,
    to,
    xOf: pixelOf,
    yOf: (price: number) => Math.round(scale.yOf(price) * pixelRatio),
  };
  const aroundView = { ...placing, from: Math.max(0, from - 1), to: Math.min(bars.length, to + 1) };

  const labelOf = (price: number) => ({ text: price.toFixed(digits), y: scale.yOf(price) });
  const edge = height - LABEL_EDGE;
  const prices = priceMarks(scale, LABEL_EDGE, edge, LABEL_GAP, digits).map(labelOf);
  const last = labelOf(bars.at(-1)?.close ?? 0);
  const tagY = Math.min(Math.max(last.y, LABEL_EDGE), edge);
  const times = marks
    .map((mark) => ({ ...mark, time: bars[mark.index]?.time ?? 0, x: xOf(mark.index) }))
    .filter(({ x }) => x >= 0 && x <= pane.width);

  return {
    ...barShapes(bars, placing, widths.body && line),
    volumes: volumeShapes(bars, placing, bottom, (volume) => Math.ceil(volume * volumeScale)),
    widths,
    averages: averages.map((values) => linePath(values, aroundView)),
    averageWidth: averageWidth(slot, pixelRatio),
    grid: prices.map(across).join("") + times.map(down).join(""),
    lastLine: across(last),
    prices: prices.filter(({ y }) => Math.abs(y - tagY) >= TAG_ROOM),
    times,
    last: { ...last, tagY },
    scale,
    highest: { ...labelOf(high), x: xOf(found.highest) },
    lowest: { ...labelOf(low), x: xOf(found.lowest) },
    xOf,
  };
}
