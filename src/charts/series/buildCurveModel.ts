import { priceAxisWidth } from "../axis/axisSizes";
import type { ModelBuilder } from "./chartModel";
import { drawPlot } from "./drawPlot";
import { createPlot, FONT_SIZE, fitPlot, neededAxisWidth } from "./plot";

const MAX_WIDENINGS = 12;

/**
 * Lays a single curve out point by point, in the order given, even where times repeat. Its
 * price axis only ever widens, so that curves below each other line up.
 */
export const buildCurveModel: ModelBuilder = (chart, box, ruler) => {
  const times = chart.series.flatMap(({ data }) => data.map(({ time }) => time));
  if (times.length === 0) return null;
  const plot = createPlot(chart, times, (_time, place) => place);

  let axisWidth = priceAxisWidth(0, FONT_SIZE);
  let layout = fitPlot(plot, box.width - axisWidth);
  for (let widenings = 0; widenings < MAX_WIDENINGS; widenings++) {
    const needed = neededAxisWidth(chart, layout, ruler);
    if (needed <= axisWidth || ruler.missing.size > 0) break;
    axisWidth = needed;
    layout = fitPlot(plot, box.width - axisWidth);
  }
  return drawPlot(plot, layout, axisWidth, box, ruler);
};
