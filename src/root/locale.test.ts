import { afterEach, expect, test, vi } from "vitest";
import { deviceTimeZone, firstLocale, rememberLocale } from "./locale";

afterEach(() => {
  localStorage.clear();
  vi.restoreAllMocks();
});

function setDevice(settings: { locale?: string; timeZone?: string }): void {
  const options = new Intl.DateTimeFormat().resolvedOptions();
  vi.spyOn(Intl.DateTimeFormat.prototype, "resolvedOptions").mockReturnValue({
    ...options,
    ...settings,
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
  setDevice({ locale: device });
  if (stored) localStorage.setItem("halvoquin_locale", stored);
  expect(firstLocale()).toBe(expected);
});

test("a chosen language is found again", () => {
  setDevice({ locale: "en-US" });
  rememberLocale("zh-CN");
  expect(firstLocale()).toBe("zh-CN");
});

test.each([
  ["Asia/Shanghai", "Asia/Shanghai"],
  ["GMT+08:00", "UTC"],
])("in the time zone %s times are written in %s", (timeZone, expected) => {
  setDevice({ timeZone });
  expect(deviceTimeZone()).toBe(expected);
});
