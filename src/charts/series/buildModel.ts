import type { ModelBuilder } from "./chartModel";
import { layOutChart } from "./layOutChart";

/** Lays series out over one time axis, on which each of their times stands once. */
export const buildModel: ModelBuilder = (chart, box, ruler) => {
  const allTimes = chart.series.flatMap(({ data }) => data.map(({ time }) => time));
  const times = [...new Set(allTimes)].sort((a, b) => a - b);
  const indexes = new Map(times.map((time, index) => [time, index]));
  const indexOf = (time: number) => indexes.get(time) as number;
  return layOutChart(chart, { times, indexOf, roomFor: [] }, box, ruler);
};
