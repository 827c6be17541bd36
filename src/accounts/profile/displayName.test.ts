import { expect, test } from "vitest";
import { normalizeDisplayName } from "./displayName";

test.each([
  ["  a \t b\u3000", "a b"],
  ["   ", ""],
  [undefined, ""],
  ["e\u0301", "é"],
  ["x".repeat(24), "x".repeat(24)],
  ["🦊".repeat(24), "🦊".repeat(24)],
  ["क्\u200dष", "क्\u200dष"],
  ["❤\ufe0f ☎\ufe0e", "❤\ufe0f ☎\ufe0e"],
  ["q\u0300\u0301\u0302", "q\u0300\u0301\u0302"],
])("%j is kept as %j", (typed, value) => {
  expect(normalizeDisplayName(typed)).toEqual({ ok: true, value });
});

test.each([
  ["a control", "a\u0007"],
  ["a control in a name that is too long", `${"x".repeat(24)}\u0007`],
  ["a soft hyphen", "a\u00adb"],
  ["a zero-width space", "a\u200bb"],
  ["a joiner between Latin letters", "a\u200db"],
  ["a joiner at the end", "क\u200d"],
  ["two joiners", "क\u200d\u200dष"],
  ["a variation selector", "a\ufe00"],
  ["half a surrogate pair", "a\ud800"],
  ["a blank letter", "\u3164"],
  ["four marks on one letter", "q\u0300\u0301\u0302\u0303"],
])("%s is invalid", (_, typed) => {
  expect(normalizeDisplayName(typed)).toEqual({ ok: false, reason: "invalid" });
});

test("25 characters are too long", () => {
  expect(normalizeDisplayName("x".repeat(25))).toEqual({ ok: false, reason: "tooLong" });
});
