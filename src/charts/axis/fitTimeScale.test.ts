import { expect, test } from "vitest";
import { fitTimeScale } from "./fitTimeScale";
import { TickMarkWeight, timeWeights } from "./timeWeights";

const START = Date.UTC(2025, 0, 2) / 1000;
const HOUR = 3600;
const { Year, Month, Day, Hour1, Hour12 } = TickMarkWeight;

const every = (step: number, count: number) =>
  timeWeights(Array.from({ length: count }, (_, index) => START + index * step));

const weekdays = timeWeights(
  Array.from({ length: 400 }, (_, day) => START + day * 24 * HOUR)
    .filter((time) => ![0, 6].includes(new Date(time * 1000).getUTCDay()))
    .slice(0, 260),
);

test("the most important borders are labelled, lesser ones where there is room", () => {
  const days = fitTimeScale(weekdays, 274);
  expect(days.marks.map((mark) => [mark.index, mark.weight, mark.needAlignCoordinate])).toEqual([
    [0, Year, true],
    [85, Month, false],
    [172, Month, false],
    [248, Day, true],
  ]);
  expect(days.marks[0]?.coord).toBeCloseTo(-0.47, 2);
  expect(days.maxWeight).toBe(Year);

  const hours = fitTimeScale(every(HOUR, 72), 274);
  expect(hours.marks.map((mark) => [mark.index, mark.weight])).toEqual([
    [0, Day],
    [24, Day],
    [48, Day],
    [70, Hour1],
  ]);
});

test("a single point stands in the middle of the right half", () => {
  const { barSpacing, indexToCoordinate, marks } = fitTimeScale(timeWeights([START]), 274);
  expect([barSpacing, indexToCoordinate(0), marks.length]).toEqual([137, 204.5, 1]);
});

test("more points than the pane has pixels all lie inside it", () => {
  const { indexToCoordinate, marks } = fitTimeScale(every(HOUR, 1000), 274);
  expect(indexToCoordinate(999) - indexToCoordinate(0)).toBeCloseTo((274 * 999) / 1000);
  expect(marks[0]?.index).toBe(0);
});

test("labels of hours are all bold or none", () => {
  expect(fitTimeScale([Hour1, Hour12], 274).maxWeight).toBe(Hour1);
});

test("without points or width there is nothing to label", () => {
  for (const empty of [fitTimeScale([], 274), fitTimeScale([Day], 0)]) {
    expect(empty).toMatchObject({ barSpacing: 0, marks: [] });
  }
});
