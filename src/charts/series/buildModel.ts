import { priceAxisWidth } from "../axis/axisSizes";
import type { ModelBuilder } from "./chartModel";
import { drawPlot } from "./drawPlot";
import { createPlot, FONT_SIZE, fitPlot, neededAxisWidth } from "./plot";

const MAX_PASSES = 6;

/** Lays series out over one time axis, on which each of their times stands once. */
export const buildModel: ModelBuilder = (chart, box, ruler) => {
  const allTimes = chart.series.flatMap(({ data }) => data.map(({ time }) => time));
  const times = [...new Set(allTimes)].sort((a, b) => a - b);
  if (times.length === 0) return null;
  const indexes = new Map(times.map((time, index) => [time, index]));
  const plot = createPlot(chart, times, (time) => indexes.get(time) as number);

  let axisWidth = priceAxisWidth(0, FONT_SIZE);
  let layout = fitPlot(plot, box.width - axisWidth);
  for (let pass = 1; ; pass++) {
    const needed = neededAxisWidth(chart, layout, ruler);
    if (needed === axisWidth || ruler.missing.size > 0) break;
    axisWidth = needed;
    if (pass === MAX_PASSES) break;
    layout = fitPlot(plot, box.width - axisWidth);
  }
  return drawPlot(plot, layout, axisWidth, box, ruler);
};
