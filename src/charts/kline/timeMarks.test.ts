/*
 * Checks which bars get a time label at a given zoom, and how a label's weight and language decide
 * its text.
 */
import { expect, test } from "vitest";
import { TickMarkWeight } from "../axis/timeWeights";
import { createTimeLabels, timeMarks } from "./timeMarks";

const START = Date.UTC(2026, 11, 29, 22) / 1000;

/**
 * Quarter-hour bars, 96 a day, from December 29 at 22:00 to January 3 at 01:45.
 */
const bars = Array.from({ length: 400 }, (_, i) => ({
  time: START + i * 900,
  open: 1,
  high: 1,
  low: 1,
  close: 1,
  volume: 1,
}));

test("times are labelled at their natural borders, more of them in a closer view", () => {
  const texts = (slot: number) =>
    timeMarks(bars, slot, 62).map(({ index, weight }) =>
      createTimeLabels("en")(bars[index]?.time ?? 0, weight),
    );
  // At slot 1 the spacing is 80 bars, so midnights fit, 96 apart, but noons don't. Slot 2 needs
  // only 39.
  expect(texts(1)).toEqual(["Dec 30", "Dec 31", "2027", "Jan 2", "Jan 3"]);
  expect(texts(2)).toEqual(
    expect.arrayContaining(["Dec 30", "12:00", "Dec 31", "12:00", "2027", "12:00", "Jan 2"]),
  );
  // Both slots round up to 24 steps of 1.2, so the very same list comes back.
  expect(timeMarks(bars, 1.01, 62)).toBe(timeMarks(bars, 1, 62));
});

test("labels are written in the chart's language", () => {
  const label = createTimeLabels("zh-CN");
  const { Year, Month, Day, Hour1 } = TickMarkWeight;
  const texts = [Year, Month, Day, Hour1].map((weight) => label(START, weight));
  expect(texts).toEqual(["2026年", "12月", "12月29日", "22:00"]);
});
