import { expect, test } from "vitest";
import { breakableEmail, normalizeEmail } from "./email";

test.each([
  ["  Ann.Lee+fx@Mail.Example.COM ", "ann.lee+fx@mail.example.com"],
  ["ann@mail\u3002example", "ann@mail.example"],
  ["\uff41\uff4e\uff4e\uff20\uff4d\uff41\uff49\uff4c\uff0e\uff43\uff4f\uff4d", "ann@mail.com"],
  ["ann@mail.xn--p1ai", "ann@mail.xn--p1ai"],
  [breakableEmail("ann@mail.com"), "ann@mail.com"],
  [`${"a".repeat(64)}@mail.com`, `${"a".repeat(64)}@mail.com`],
])("%s is an address", (typed, email) => {
  expect(normalizeEmail(typed)).toEqual({ ok: true, email });
});

test.each([
  ["", "empty"],
  ["   ", "empty"],
  ["a".repeat(255), "tooLong"],
  ["ann", "invalid"],
  ["@mail.com", "invalid"],
  ["ann@lee@mail.com", "invalid"],
  [`${"a".repeat(65)}@mail.com`, "invalid"],
  [".ann@mail.com", "invalid"],
  ["ann..lee@mail.com", "invalid"],
  ["ann lee@mail.com", "invalid"],
  ["\u00e4nn@mail.com", "invalid"],
  ["ann@mail", "invalid"],
  ["ann@.com", "invalid"],
  ["ann@mail.com.", "invalid"],
  ["ann@-mail.com", "invalid"],
  ["ann@mail-.com", "invalid"],
  [`ann@${"a".repeat(64)}.com`, "invalid"],
  ["ann@mail.c", "invalid"],
  ["ann@mail.c0m", "invalid"],
  ["ann@mail.xn--a-", "invalid"],
])("%j is refused as %s", (typed, reason) => {
  expect(normalizeEmail(typed)).toEqual({ ok: false, reason });
});
