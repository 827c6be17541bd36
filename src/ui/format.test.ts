import { expect, test } from "vitest";
import {
  formatCurrency,
  formatDuration,
  formatOrDash,
  formatSigned,
  formatSignedCurrency,
  formatSignedPct,
  formatUtcClock,
  lotsText,
  trim,
  utcStamp,
} from "./format";

test.each([
  [formatCurrency(1_234_567.891), "$1,234,567.89"],
  [formatCurrency(-20), "-$20.00"],
  [formatCurrency(1234.5, "USD", "zh-CN"), "$1,234.50"],
  [formatCurrency(1234.5, "JPY"), "¥1,234.50"],
  [formatCurrency(1234.5, "USDT"), "1,234.50 USDT"],
  [formatSignedCurrency(1234.5), "+$1,234.50"],
  [formatSignedCurrency(-0.001), "−$0.00"],
  [formatSignedCurrency(0), "$0.00"],
  [formatSigned(12.3456, 3), "+12.346"],
  [formatSigned(-0.001), "-0.00"],
  [formatSignedPct(0), "0.00%"],
  [lotsText(0), "0.00"],
  [lotsText(2), "2.00"],
  [lotsText(0.005), "0.0050"],
  [lotsText(0.00999), "0.010"],
  [lotsText(0.00000081), "0.00000081"],
  [formatOrDash(undefined), "—"],
  [formatOrDash(""), ""],
  [formatOrDash(2.5, formatSignedPct), "+2.50%"],
  [formatDuration(86_399), "23h"],
  [formatDuration(86_400), "1d 0h"],
  [formatDuration(7200, "zh-CN"), "2小时"],
  [formatDuration(93_600, "zh-CN"), "1天2小时"],
])("%s reads as %s", (text, expected) => {
  expect(text).toBe(expected);
});

test("a clock names the weekday once the day has passed in UTC", () => {
  const minuteToMidnight = Date.UTC(2023, 10, 14, 23, 59);
  const clock = (locale: string, nowMs: number) =>
    formatUtcClock(minuteToMidnight / 1000, locale, nowMs);
  expect(clock("en", minuteToMidnight)).toBe("23:59");
  expect(clock("en", minuteToMidnight + 60_000)).toBe("Tue 23:59");
  expect(clock("zh-CN", minuteToMidnight + 60_000)).toBe("周二 23:59");
});

test.each([
  [0.12345, 4, "0.1235"],
  [1234.5, 4, "1234.5"],
  [-0.00001, 4, "0"],
  [2.675, 2, "2.67"],
])("%s trimmed to %s decimals is %s", (value, digits, text) => {
  expect(trim(value, digits)).toBe(text);
});

test.each([
  [1_700_000_059, "2023-11-14 22:14 UTC"],
  [1_700_000_039.9, "2023-11-14 22:13 UTC"],
  [0, null],
  [Number.NaN, null],
  [9e12, null],
])("%s seconds have the stamp %s", (seconds, stamp) => {
  expect(utcStamp(seconds)).toBe(stamp);
});

test("money reads the same on an engine without narrow symbols", () => {
  const { NumberFormat } = Intl;
  class PhoneFormat extends NumberFormat {
    constructor(locale: string, options: Intl.NumberFormatOptions) {
      super(locale, { ...options, currencyDisplay: "symbol" });
    }
  }
  Object.assign(Intl, { NumberFormat: PhoneFormat });
  expect(formatCurrency(-1234.5, "USD", "zh")).toBe("-$1,234.50");
  Object.assign(Intl, { NumberFormat });
});
