import type { Locale } from "../messages/catalogs";
import { browserStore } from "../platform/stores/browserStore";

const LOCALE_KEY = "halvoquin_locale";

/** The language chosen on the device, else the device's own. */
export function firstLocale(): Locale {
  const stored = browserStore.get(LOCALE_KEY);
  if (stored === "en" || stored === "zh-CN") return stored;
  const device = new Intl.DateTimeFormat().resolvedOptions().locale ?? "en";
  return device.toLowerCase().startsWith("zh") ? "zh-CN" : "en";
}

export function rememberLocale(locale: Locale): void {
  browserStore.set(LOCALE_KEY, locale);
}

export function deviceTimeZone(): string {
  try {
    const { timeZone } = new Intl.DateTimeFormat().resolvedOptions();
    // Throws where a phone is set to a zone, like "GMT+08:00", that its engine writes no times in.
    new Intl.DateTimeFormat("en", { timeZone }).format();
    return timeZone || "UTC";
  } catch {
    return "UTC";
  }
}
