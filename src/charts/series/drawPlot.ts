import { alignTickMarkLabelCoordinate } from "../axis/alignTickMarkLabelCoordinate";
import { valueLabelHeight, valueLabelWidth } from "../axis/axisSizes";
import { fixLabelOverlap } from "../axis/fixLabelOverlap";
import { hairline, lineMiddle } from "../axis/hairline";
import { measuredText } from "../axis/measuredText";
import { weightToTickMarkType } from "../axis/tickMarkType";
import { contrastForeground, fitLabelBox } from "../axis/valueLabel";
import { pathThrough } from "../pathThrough";
import type { ChartBox, ChartModel, ChartPath } from "./chartModel";
import { FONT_SIZE, LINE_HEIGHT, type Plot, type PlotLayout, type PlotLine } from "./plot";
import type { TextRuler } from "./textRuler";

/** Works out the drawing of a fitted plot; null while texts are still to be measured. */
export function drawPlot(
  plot: Plot,
  layout: PlotLayout,
  axisWidth: number,
  { width, pixelRatio }: ChartBox,
  ruler: TextRuler,
): ChartModel | null {
  const { timeScale, priceScale } = layout;
  const { axisHeight, paneHeight } = plot;
  const paneWidth = Math.max(width - axisWidth, 0);

  const valueLabels = drawValueLabels(plot, layout, pixelRatio, ruler);
  const timeLabels = drawTimeLabels(plot, layout, paneWidth, ruler);
  if (ruler.missing.size > 0) return null;

  const snap = (coord: number) =>
    lineMiddle(Math.round(coord * pixelRatio), pixelRatio) - hairline(pixelRatio) / 2;
  return {
    paneWidth,
    paneHeight,
    axisWidth,
    axisHeight,
    vertLines: timeScale.marks.map(({ coord }) => snap(coord)),
    horzLines: priceScale.marks.map(({ coord }) => snap(coord)),
    paths: plot.lines.flatMap((line) => drawLine(line, layout, paneHeight, pixelRatio) ?? []),
    priceLabels: drawPriceLabels(plot, layout, valueLabels),
    valueLabels,
    timeLabels,
  };
}

/** A label at an edge is moved inside; one that a value label would half cover is left out. */
function drawPriceLabels(
  { chart, paneHeight }: Plot,
  { priceScale }: PlotLayout,
  valueLabels: ChartModel["valueLabels"],
): ChartModel["priceLabels"] {
  const reach = LINE_HEIGHT / 2;
  return priceScale.marks
    .map(({ logical, coord }) => ({
      text: chart.priceFormatter(logical),
      y: Math.min(Math.max(coord, reach), paneHeight - reach),
    }))
    .filter(({ y }) =>
      valueLabels.every(({ top, height }) => Math.abs(top + height / 2 - y) >= LINE_HEIGHT),
    );
}

function drawValueLabels(
  { chart, lines, paneHeight }: Plot,
  { priceScale, lastValues }: PlotLayout,
  pixelRatio: number,
  ruler: TextRuler,
): ChartModel["valueLabels"] {
  const labels = lines.flatMap(({ series: { id, color } }, index) => {
    const value = lastValues[index];
    if (value === undefined) return [];
    return { id, color, value, coordinate: priceScale.priceToCoordinate(value) };
  });
  return fixLabelOverlap(labels, paneHeight, FONT_SIZE).map(
    ({ id, color, value, fixedCoordinate }) => {
      const text = chart.priceFormatter(value);
      const width = valueLabelWidth(ruler.widthOf(measuredText(text)), FONT_SIZE);
      const box = fitLabelBox(fixedCoordinate, width, valueLabelHeight(FONT_SIZE), pixelRatio);
      return { id, text, color, foreground: contrastForeground(color), ...box };
    },
  );
}

function drawTimeLabels(
  { chart, times }: Plot,
  { timeScale }: PlotLayout,
  paneWidth: number,
  ruler: TextRuler,
): ChartModel["timeLabels"] {
  return timeScale.marks.map(({ index, weight, coord, needAlignCoordinate }) => {
    const bold = weight >= timeScale.maxWeight;
    const type = weightToTickMarkType(weight, false, false);
    const text = chart.tickMarkFormatter(times[index] as number, type);
    const width = ruler.widthOf(text, bold);
    const x = needAlignCoordinate ? alignTickMarkLabelCoordinate(coord, width, paneWidth) : coord;
    return { index, text, x, width, bold };
  });
}

function drawLine(
  { series: { id, color, area, priceLine }, points }: PlotLine,
  { timeScale, priceScale }: PlotLayout,
  paneHeight: number,
  pixelRatio: number,
): ChartPath | undefined {
  const { barSpacing, visibleLeft, visibleRight, indexToCoordinate } = timeScale;
  // One more on each side, so that the line runs out of the pane.
  const drawn = points
    .filter(({ index }) => index >= visibleLeft - 1 && index <= visibleRight + 1)
    .map(({ index, value }) => ({
      x: indexToCoordinate(index),
      y: priceScale.priceToCoordinate(value),
    }));
  const [first] = drawn;
  const last = drawn.at(-1);
  if (!first || !last) return undefined;

  const stroke = [-barSpacing / 2, barSpacing / 2].map((aside) => ({
    ...first,
    x: first.x + aside,
  }));
  const line = pathThrough(drawn.length > 1 ? drawn : stroke);
  const path: ChartPath = { id, color, line };
  if (area) {
    path.fill = { path: `${line}L${last.x.toFixed(2)} 0L${first.x.toFixed(2)} 0Z`, ...area };
  }
  if (priceLine) {
    const pixel = Math.round(priceScale.priceToCoordinate(priceLine.price) * pixelRatio);
    if (pixel >= 0 && pixel <= paneHeight * pixelRatio) {
      path.priceLine = { y: lineMiddle(pixel, pixelRatio), color: priceLine.color };
    }
  }
  return path;
}
