import { expect, test } from "vitest";
import { nextCloseUtc } from "./nextCloseUtc";

test.each([
  ["H1", "2026-07-15T14:20Z", "2026-07-15T15:00Z"],
  ["H4", "2026-07-15T14:20Z", "2026-07-15T17:00Z"],
  ["D1", "2026-07-15T14:20Z", "2026-07-15T21:00Z"],
  ["H1", "2026-07-15T21:00Z", "2026-07-15T22:00Z"],
  ["H4", "2026-01-15T14:20Z", "2026-01-15T18:00Z"],
  ["D1", "2026-01-15T14:20Z", "2026-01-15T22:00Z"],
] as const)("the %s bar of %s closes at %s", (timeframe, now, close) => {
  expect(nextCloseUtc(timeframe, Date.parse(now) / 1000)).toBe(Date.parse(close) / 1000);
});
