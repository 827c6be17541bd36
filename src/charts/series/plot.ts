import { autoPriceScale, type PriceScaleLayout } from "../axis/autoPriceScale";
import { priceAxisWidth, timeAxisHeight } from "../axis/axisSizes";
import { fitTimeScale, type TimeScaleLayout } from "../axis/fitTimeScale";
import { measuredText, widthProbes } from "../axis/measuredText";
import { timeWeights } from "../axis/timeWeights";
import type { Chart, ChartSeries } from "./chartModel";
import type { TextRuler } from "./textRuler";

/** Of every text in a chart. */
export const FONT_SIZE = 12;
export const LINE_HEIGHT = 14;

const MARGINS = { top: 0.08, bottom: 0.08 };

/** A chart whose points have their places on its time axis. */
export interface Plot {
  chart: Chart;
  times: readonly number[];
  weights: readonly number[];
  lines: readonly PlotLine[];
  axisHeight: number;
  paneHeight: number;
}

export interface PlotLine {
  series: ChartSeries;
  points: readonly PlotPoint[];
}

export interface PlotPoint {
  /** Into the times of the plot. */
  index: number;
  value: number;
}

export function createPlot(
  chart: Chart,
  times: readonly number[],
  indexOf: (time: number, place: number) => number,
): Plot {
  const axisHeight = timeAxisHeight(FONT_SIZE);
  return {
    chart,
    times,
    weights: timeWeights(times),
    lines: chart.series.map((series) => ({
      series,
      points: series.data.map(({ time, value }, place) => ({ index: indexOf(time, place), value })),
    })),
    axisHeight,
    paneHeight: Math.max(chart.height - axisHeight, 2),
  };
}

/** Both scales of a plot, fitted to what is visible. */
export interface PlotLayout {
  timeScale: TimeScaleLayout;
  priceScale: PriceScaleLayout;
  /** The newest visible value of each line, in the order of the lines. */
  lastValues: readonly (number | undefined)[];
}

export function fitPlot({ weights, lines, paneHeight }: Plot, width: number): PlotLayout {
  const timeScale = fitTimeScale(weights, Math.max(width, 0), FONT_SIZE);
  let lowest = Number.POSITIVE_INFINITY;
  let highest = Number.NEGATIVE_INFINITY;
  const lastValues = lines.map(({ points }) => {
    let last: number | undefined;
    for (const { index, value } of points) {
      if (index < timeScale.visibleLeft || index > timeScale.visibleRight) continue;
      lowest = Math.min(lowest, value);
      highest = Math.max(highest, value);
      last = value;
    }
    return last;
  });
  const [low, high] = Number.isFinite(lowest) ? [lowest, highest] : [-0.5, 0.5];
  const priceScale = autoPriceScale(low, high, paneHeight, MARGINS, FONT_SIZE);
  return { timeScale, priceScale, lastValues };
}

/** The width that the price axis needs for the texts of a layout. */
export function neededAxisWidth(
  { priceFormatter }: Chart,
  { priceScale, lastValues }: PlotLayout,
  ruler: TextRuler,
): number {
  const { marks } = priceScale;
  const values = [marks[0]?.logical, marks.at(-1)?.logical, ...lastValues];
  const texts = [
    ...values.filter((value) => value !== undefined).map((value) => priceFormatter(value)),
    ...widthProbes(priceScale, priceFormatter),
  ];
  const widest = Math.max(...texts.map((text) => ruler.widthOf(measuredText(text))));
  return priceAxisWidth(widest, FONT_SIZE);
}
