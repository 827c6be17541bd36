import { afterEach, expect, test, vi } from "vitest";
import { firstLocale, rememberLocale } from "./locale";

afterEach(() => {
  localStorage.clear();
  vi.restoreAllMocks();
});

function setDeviceLocale(locale: string): void {
  const options = new Intl.DateTimeFormat().resolvedOptions();
  vi.spyOn(Intl.DateTimeFormat.prototype, "resolvedOptions").mockReturnValue({
    ...options,
    locale,
  });
}

test.each([
  ["en-GB", null, "en"],
  ["fr", null, "en"],
  ["zh-Hant-TW", null, "zh-CN"],
  ["en-US", "zh-CN", "zh-CN"],
  ["zh-CN", "en", "en"],
  ["zh-CN", "EN", "zh-CN"],
  ["en-US", "zh", "en"],
])("on a device in %s with %s stored the app starts in %s", (device, stored, expected) => {
  setDeviceLocale(device);
  if (stored) localStorage.setItem("halvoquin_locale", stored);
  expect(firstLocale()).toBe(expected);
});

test("a chosen language is found again", () => {
  setDeviceLocale("en-US");
  rememberLocale("zh-CN");
  expect(firstLocale()).toBe("zh-CN");
});
