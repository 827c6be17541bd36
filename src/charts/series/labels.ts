import { alignTickMarkLabelCoordinate } from "../axis/alignTickMarkLabelCoordinate";
import type { PriceScaleLayout } from "../axis/autoPriceScale";
import { LINE_HEIGHT, priceAxisWidth } from "../axis/axisSizes";
import type { TimeScaleLayout } from "../axis/fitTimeScale";
import { fixLabelOverlap } from "../axis/fixLabelOverlap";
import { measuredText, widthProbes } from "../axis/measuredText";
import { weightToTickMarkType } from "../axis/tickMarkType";
import { contrastForeground, fitLabelBox } from "../axis/valueLabel";
import type { Chart, ChartModel } from "./chartModel";
import type { TextRuler } from "./textRuler";

/** The width that the price axis needs for its texts. */
export function neededAxisWidth(
  { series, priceFormatter }: Chart,
  priceScale: PriceScaleLayout,
  roomFor: readonly number[],
  ruler: TextRuler,
): number {
  const { marks } = priceScale;
  const ends = [marks[0]?.logical, marks.at(-1)?.logical];
  const shown = [...ends, ...series.map(latestValue), ...roomFor];
  const texts = [
    ...shown.filter((value) => value !== undefined).map((value) => priceFormatter(value)),
    ...widthProbes(priceScale, priceFormatter),
  ];
  const widest = Math.max(...texts.map((text) => ruler.widthOf(measuredText(text))));
  return priceAxisWidth(widest);
}

/** The newest value of each series, in its colour. */
export function layOutValueLabels(
  { series, priceFormatter }: Chart,
  { height, priceToCoordinate }: PriceScaleLayout,
  pixelRatio: number,
  ruler: TextRuler,
): ChartModel["valueLabels"] {
  const labels = series.flatMap((one) => {
    const value = latestValue(one);
    if (value === undefined) return [];
    const text = priceFormatter(value);
    return { id: one.id, color: one.color, text, coordinate: priceToCoordinate(value) };
  });
  return fixLabelOverlap(labels, height).map(({ id, color, text, fixedCoordinate }) => {
    const width = Math.ceil(ruler.widthOf(measuredText(text))) + 16;
    const box = fitLabelBox(fixedCoordinate, width, pixelRatio);
    return { id, color, text, foreground: contrastForeground(color), ...box };
  });
}

function latestValue({ data }: Chart["series"][number]): number | undefined {
  return data.at(-1)?.value;
}

/** A label at an edge is moved inside; one that a value label would half cover is left out. */
export function layOutPriceLabels(
  { priceFormatter }: Chart,
  { height, marks }: PriceScaleLayout,
  valueLabels: ChartModel["valueLabels"],
): ChartModel["priceLabels"] {
  const reach = LINE_HEIGHT / 2;
  return marks
    .map(({ logical, coord }) => ({
      text: priceFormatter(logical),
      y: Math.min(Math.max(coord, reach), height - reach),
    }))
    .filter(({ y }) =>
      valueLabels.every((label) => Math.abs(label.top + label.height / 2 - y) >= LINE_HEIGHT),
    );
}

export function layOutTimeLabels(
  { tickMarkFormatter }: Chart,
  times: readonly number[],
  { marks, maxWeight }: TimeScaleLayout,
  paneWidth: number,
  ruler: TextRuler,
): ChartModel["timeLabels"] {
  return marks.map(({ index, weight, coord, needAlignCoordinate }) => {
    const bold = weight >= maxWeight;
    const type = weightToTickMarkType(weight, false, false);
    const text = tickMarkFormatter(times[index] as number, type);
    const width = ruler.widthOf(text, bold);
    const x = needAlignCoordinate ? alignTickMarkLabelCoordinate(coord, width, paneWidth) : coord;
    return { index, text, x, width, bold };
  });
}
