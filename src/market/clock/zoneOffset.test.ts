/*
 * Covers an offset that isn't a whole hour and a zone that goes back an hour and forward again
 * between mid-February and April.
 */
import { expect, test } from "vitest";
import { zoneOffset } from "./zoneOffset";

test.each([
  ["Asia/Kolkata", "2026-07-01T00:00:00Z", 5.5],
  ["Africa/Casablanca", "2026-02-14T00:00:00Z", 1],
  ["Africa/Casablanca", "2026-03-01T00:00:00Z", 0],
  ["Africa/Casablanca", "2026-04-01T00:00:00Z", 1],
])("the clock of %s at %s", (timeZone, instant, hours) => {
  expect(zoneOffset(timeZone)(Date.parse(instant))).toBe(hours * 3_600_000);
});
