import { expect, test } from "vitest";
import { checkPassword } from "./password";

const EMAIL = "ann@mail.example";

test.each([
  ["123456789", "tooShort"],
  ["a".repeat(129), "tooLong"],
  ["ANN@mail.example", "sameAsEmail"],
  ["aaaaaaaaaa", "repeated"],
  ["\u{1f511}".repeat(9), "tooShort"],
])("%s is refused as %s", (typed, reason) => {
  expect(checkPassword(typed, EMAIL)).toEqual({ ok: false, reason });
});

test.each([
  ["aaaaaaaaaA", "aaaaaaaaaA"],
  ["ab".repeat(64), "ab".repeat(64)],
  ["of\ufb01ce key", "office key"],
])("%s will do", (typed, password) => {
  expect(checkPassword(typed, EMAIL)).toEqual({ ok: true, password });
});
