/*
 * Checks measuring the broker's offset, shifting its rule and converting back to UTC.
 */
import { expect, test } from "vitest";
import { brokerOffset, brokerToUtc, measuredOffsetSec, utcMsToBroker } from "./brokerClock";

const WINTER = Date.parse("2025-01-15T12:00:00Z") / 1000;
const SUMMER = Date.parse("2025-07-15T12:00:00Z") / 1000;

test.each([
  [10_860, 10_800],
  [10_990, null],
  [25_200, null],
  [60, null],
  [-7200, null],
])("a clock %d s ahead counts as %s", (ahead, offset) => {
  // 10,860 is 60 s off three hours and passes; 10,990 is 190 s off, and 25,200 is seven hours,
  // over the limit of six.
  expect(measuredOffsetSec(1_700_000_000 + ahead, 1_700_000_000)).toBe(offset);
});

test("a measurement shifts the clock's rule as a whole", () => {
  const rule = brokerOffset(null, WINTER);
  expect([rule(WINTER), rule(SUMMER)]).toEqual([7200, 10_800]);
  // One hour above the winter rule, so summer gains that hour too.
  const measured = brokerOffset(10_800, WINTER);
  expect([measured(WINTER), measured(SUMMER)]).toEqual([10_800, 14_400]);
});

test("broker time leads back to UTC on both sides of a change of clocks", () => {
  const offset = brokerOffset(null, WINTER);
  // New York changes at 07:00 UTC on March 9, between the first two.
  for (const instant of ["2025-03-09T06:30:00Z", "2025-03-09T07:30:00Z", "2025-11-02T12:00:00Z"]) {
    const utcMs = Date.parse(instant);
    expect(brokerToUtc(utcMsToBroker(utcMs, offset), offset)).toBe(utcMs / 1000);
  }
});
