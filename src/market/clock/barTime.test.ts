/*
 * Checks that broker times keep their digits whatever the zone, while UTC times move to it and
 * carry a UTC title.
 */
import { expect, test } from "vitest";
import { formatBarTime } from "./barTime";

/**
 * Months count from zero: 10 is November.
 */
const TIME = Date.UTC(2026, 10, 14, 0, 6) / 1000;

test.each([
  ["broker", { timeZone: "Asia/Tokyo" }, "Nov 14, 2026, 00:06", ""],
  ["utc", { timeZone: "Asia/Tokyo" }, "Nov 14, 2026, 09:06", "2026-11-14 00:06 UTC"],
  ["utc", { timeZone: "UTC", dateOnly: true }, "Nov 14, 2026", "2026-11-14 00:06 UTC"],
] as const)("on the %s clock with %o it is %s", (clock, options, text, title) => {
  expect(formatBarTime(TIME, clock, "en", options)).toEqual({ text, title });
});
