import { autoPriceScale } from "../axis/autoPriceScale";
import { TIME_AXIS_HEIGHT } from "../axis/axisSizes";
import { fitTimeScale } from "../axis/fitTimeScale";
import { hairline, lineMiddle } from "../axis/hairline";
import { timeWeights } from "../axis/timeWeights";
import { rangeOf } from "../rangeOf";
import type { Chart, ChartBox, ChartModel } from "./chartModel";
import { layOutPriceLabels, layOutTimeLabels, layOutValueLabels, neededAxisWidth } from "./labels";
import { layOutLine } from "./layOutLine";
import type { TextRuler } from "./textRuler";

/** How the points of a chart come to stand on its time axis. */
interface Places {
  times: readonly number[];
  /** The place among the times, of a point given by its time and its place in its series. */
  indexOf(time: number, place: number): number;
  /** Values that the price axis has room for, whatever it shows. */
  roomFor: readonly number[];
}

/** Lays a chart out; null without points, or while the ruler misses texts that it needs. */
export function layOutChart(
  chart: Chart,
  { times, indexOf, roomFor }: Places,
  { width, pixelRatio }: ChartBox,
  ruler: TextRuler,
): ChartModel | null {
  if (times.length === 0) return null;
  const paneHeight = Math.max(chart.height - TIME_AXIS_HEIGHT, 2);
  const { low, high } = rangeOf(chart.series.flatMap(({ data }) => data.map(({ value }) => value)));
  const priceScale = autoPriceScale(low, high, paneHeight);

  const axisWidth = neededAxisWidth(chart, priceScale, roomFor, ruler);
  const paneWidth = Math.max(width - axisWidth, 0);
  const timeScale = fitTimeScale(timeWeights(times), paneWidth);
  const valueLabels = layOutValueLabels(chart, priceScale, pixelRatio, ruler);
  const timeLabels = layOutTimeLabels(chart, times, timeScale, paneWidth, ruler);
  if (ruler.missing.size > 0) return null;

  const snap = ({ coord }: { coord: number }) =>
    lineMiddle(Math.round(coord * pixelRatio), pixelRatio) - hairline(pixelRatio) / 2;
  return {
    paneWidth,
    paneHeight,
    axisWidth,
    vertLines: timeScale.marks.map(snap),
    horzLines: priceScale.marks.map(snap),
    paths: chart.series.flatMap((series) => {
      const points = series.data.map(({ time, value }, place) => ({
        x: timeScale.indexToCoordinate(indexOf(time, place)),
        y: priceScale.priceToCoordinate(value),
      }));
      return layOutLine(series, points, timeScale.barSpacing, priceScale, pixelRatio) ?? [];
    }),
    priceLabels: layOutPriceLabels(chart, priceScale, valueLabels),
    valueLabels,
    timeLabels,
  };
}
