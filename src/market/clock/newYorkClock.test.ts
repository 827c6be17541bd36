/*
 * Checks both directions between UTC and New York's wall clock, chiefly around the two clock
 * changes of 2025.
 */
import { expect, test } from "vitest";
import { newYorkOffsetSec, nyParts, nyWallTimeToUtc } from "./newYorkClock";

test.each([
  ["2025-03-09T06:59:59Z", -5],
  ["2025-03-09T07:00:00Z", -4],
  ["2025-11-02T05:59:59Z", -4],
  ["2025-11-02T06:00:00Z", -5],
  ["2025-07-01T00:00:00Z", -4],
  ["1999-12-31T00:00:00Z", -5],
])("New York's offset at %s", (instant, hours) => {
  expect(newYorkOffsetSec(Date.parse(instant) / 1000)).toBe(hours * 3600);
});

test("the calendar shows New York's own date and weekday", () => {
  expect(nyParts(Date.parse("2025-03-10T03:59:30Z"))).toEqual({
    y: 2025,
    m: 3,
    d: 9,
    dow: 0,
    hour: 23,
    minute: 59,
  });
});

// Hour 2 on March 9 is skipped: the first guess of 07:00Z already has offset -4, so the result is
// 06:00Z, when New York shows 1:00. Hour 1 on November 2 comes twice, and the earlier one is
// given.
test.each<{ wall: Parameters<typeof nyWallTimeToUtc>; utc: string }>([
  { wall: [2025, 3, 9, 5], utc: "2025-03-09T09:00:00Z" },
  { wall: [2025, 3, 9, 2], utc: "2025-03-09T06:00:00Z" },
  { wall: [2025, 11, 2, 1], utc: "2025-11-02T05:00:00Z" },
  { wall: [2025, 1, 32, 17], utc: "2025-02-01T22:00:00Z" },
])("the wall clock's $wall is $utc", ({ wall, utc }) => {
  expect(nyWallTimeToUtc(...wall)).toBe(Date.parse(utc));
});
