import { priceAxisWidth } from "../axis/axisSizes";
import type { ModelBuilder } from "./chartModel";
import { layOutChart } from "./layOutChart";

/**
 * Lays a single curve out point by point, in the order given, even where times repeat. Its price
 * axis has a least width, so that short curves below each other line up.
 */
export const buildCurveModel: ModelBuilder = (chart, box, ruler) => {
  const times = chart.series.flatMap(({ data }) => data.map(({ time }) => time));
  const indexOf = (_time: number, place: number) => place;
  return layOutChart(chart, { times, indexOf, minAxisWidth: priceAxisWidth(0) }, box, ruler);
};
