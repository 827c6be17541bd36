import { expect, test } from "vitest";
import { TickMarkWeight, timeWeights, weightByTime } from "./timeWeights";

const seconds = (iso: string) => Date.parse(`${iso}Z`) / 1000;

test.each([
  ["2025-12-31T23:00", "2026-01-01T00:00", "Year"],
  ["2025-03-31T23:00", "2025-04-01T00:00", "Month"],
  ["2025-04-01T23:00", "2025-04-02T00:00", "Day"],
  ["2025-04-02T11:59", "2025-04-02T12:00", "Hour12"],
  ["2025-04-02T05:59", "2025-04-02T06:00", "Hour6"],
  ["2025-04-02T08:59", "2025-04-02T09:00", "Hour3"],
  ["2025-04-02T10:59:59", "2025-04-02T11:00", "Hour1"],
  ["2025-04-02T10:29", "2025-04-02T10:30", "Minute30"],
  ["2025-04-02T10:34", "2025-04-02T10:35", "Minute5"],
  ["2025-04-02T10:35:30", "2025-04-02T10:36", "Minute1"],
  ["2025-04-02T10:36", "2025-04-02T10:36:01", "Second"],
  ["2025-04-02T10:36:01.1", "2025-04-02T10:36:01.5", "LessThanSecond"],
] as const)("between %s and %s lies a border of the kind %s", (previous, current, weight) => {
  expect(weightByTime(Date.parse(`${current}Z`), Date.parse(`${previous}Z`))).toBe(
    TickMarkWeight[weight],
  );
});

test("the first time is weighed against one that would lie a step earlier", () => {
  const { Day, Hour1, LessThanSecond } = TickMarkWeight;
  const hours = ["2025-04-02T00:00", "2025-04-02T01:00", "2025-04-02T02:00"].map(seconds);
  expect(timeWeights(hours)).toEqual([Day, Hour1, Hour1]);
  expect(timeWeights(hours.slice(0, 1))).toEqual([LessThanSecond]);
  expect(timeWeights([])).toEqual([]);
});
