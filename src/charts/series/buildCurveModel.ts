import type { ModelBuilder } from "./chartModel";
import { layOutChart } from "./layOutChart";

/**
 * Lays a single curve in percent out point by point, in the order given, even where times repeat.
 * Its axis has room for a whole loss, so that a run's curves line up below each other.
 */
export const buildCurveModel: ModelBuilder = (chart, box, ruler) => {
  const times = chart.series.flatMap(({ data }) => data.map(({ time }) => time));
  const indexOf = (_time: number, place: number) => place;
  return layOutChart(chart, { times, indexOf, roomFor: [-100] }, box, ruler);
};
