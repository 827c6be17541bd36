import { expect, test } from "vitest";
import {
  digitsOf,
  formatBackupCodeForShow,
  groupSetupKey,
  looksLikeAppCode,
  looksLikeBackupCode,
  looksLikeDigits,
} from "./codes";

test.each([
  ["abcde-23456", true],
  ["ABCDE 23456", true],
  ["abcde23456", true],
  ["ABCDO-23456", false],
  ["ABCDI-23456", false],
  ["ABCDE-23450", false],
  ["ABCDE-23451", false],
  ["ABCDE-2345", false],
  ["ABCDE-234567", false],
])("%s as a backup code: %s", (typed, fits) => {
  expect(looksLikeBackupCode(typed)).toBe(fits);
});

test.each([
  ["123456", true],
  ["12345", false],
  ["1234567", false],
  ["12345a", false],
  ["\u0661\u0662\u0663\u0664\u0665\u0666", false],
])("%s as an app code: %s", (typed, fits) => {
  expect(looksLikeAppCode(typed)).toBe(fits);
});

test("no text has no digits", () => {
  expect(looksLikeDigits("", 0)).toBe(false);
});

test("a pasted code comes down to its digits", () => {
  expect(digitsOf("\uff11\uff12\uff13 \uff14\uff15\uff16", 6)).toBe("123456");
  expect(digitsOf("1234-5678-90", 8)).toBe("12345678");
});

test("codes and keys are shown in groups", () => {
  expect(formatBackupCodeForShow("ABCDE23456")).toBe("ABCDE-23456");
  expect(formatBackupCodeForShow("ABC")).toBe("ABC");
  expect(groupSetupKey("ABCDEFGHIJ")).toBe("ABCD EFGH IJ");
  expect(groupSetupKey("ABCDEFGH")).toBe("ABCD EFGH");
});
