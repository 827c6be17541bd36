const numberFormats = new Map<string, Intl.NumberFormat>();

/** Making a number format takes longer than using it a hundred times, so each is made once. */
function numberFormat(
  locale: string | undefined,
  options: Intl.NumberFormatOptions,
): Intl.NumberFormat {
  const key = locale + JSON.stringify(options);
  const format = numberFormats.get(key) ?? new Intl.NumberFormat(locale, options);
  numberFormats.set(key, format);
  return format;
}

const dateFormats = new Map<string, Intl.DateTimeFormat>();

/** For a device that is in another time zone now: formats stay in the one they were made in. */
export const forgetDateFormats = () => dateFormats.clear();

/** A format for days and times, made once like those for numbers. */
export function dateFormat(
  locale: string,
  options: Intl.DateTimeFormatOptions,
): Intl.DateTimeFormat {
  const key = locale + JSON.stringify(options);
  const format = dateFormats.get(key) ?? new Intl.DateTimeFormat(locale, options);
  dateFormats.set(key, format);
  return format;
}

/**
 * A grouped number with some decimals, or as many as it needs up to `most`: "4,051.63". Without a
 * locale it is written as is usual on the phone.
 */
export function formatDecimals(
  value: number,
  locale: string | undefined,
  decimals: number,
  most = decimals,
): string {
  return numberFormat(locale, {
    minimumFractionDigits: decimals,
    maximumFractionDigits: most,
  }).format(value);
}

/** "$1,234.50", or "1,234.50 USDT". */
export function formatCurrency(value: number, currency = "USD", locale = "en-US"): string {
  if (currency === "USDT") return `${formatDecimals(value, locale, 2)} USDT`;
  const text = numberFormat(locale, {
    style: "currency",
    currency,
    currencyDisplay: "narrowSymbol",
    minimumFractionDigits: 2,
    maximumFractionDigits: 2,
  }).format(value);
  // Android's engine has no narrow symbols.
  return text.replace("US$", "$");
}

/** "+$1,234.50" or "−$1,234.50"; the sign is the value's, even where the text rounds to zero. */
export function formatSignedCurrency(value: number, currency = "USD", locale = "en-US"): string {
  const sign = value > 0 ? "+" : value < 0 ? "−" : "";
  return sign + formatCurrency(Math.abs(value), currency, locale);
}

/** "+1.50" or "-1.50". */
export function formatSigned(value: number, digits = 2): string {
  return (value > 0 ? "+" : "") + value.toFixed(digits);
}

export function formatSignedPct(value: number, digits = 2): string {
  return `${formatSigned(value, digits)}%`;
}

/** A number with at most some decimals: "2.5", "40". */
export function trim(value: number, digits = 4): string {
  return String(Number(value.toFixed(digits)));
}

/** Two decimals, or two digits that say something where those would be none: "0.25", "0.0050". */
export function lotsText(lots: number): string {
  if (lots === 0 || Math.abs(lots) >= 0.01) return lots.toFixed(2);
  const [, exponent] = lots.toExponential(1).split("e");
  // The most decimals that can be written.
  return lots.toFixed(Math.min(1 - Number(exponent), 100));
}

export function formatOrDash<T>(
  value: T | null | undefined,
  format: (value: T) => string = String,
): string {
  return value === null || value === undefined ? "—" : format(value);
}

/** Whole days and hours: "1d 2h" or "1天2小时", without the days when there are none. */
export function formatDuration(seconds: number, locale = "en"): string {
  const days = Math.floor(seconds / 86_400);
  const hours = Math.floor((seconds % 86_400) / 3600);
  if (locale.startsWith("zh")) return `${days ? `${days}天` : ""}${hours}小时`;
  return `${days ? `${days}d ` : ""}${hours}h`;
}

/** The UTC time of day: "22:13", or "22:13:04". */
export function utcClock(seconds: number, withSeconds = false): string {
  return new Date(seconds * 1000).toISOString().slice(11, withSeconds ? 19 : 16);
}

/** "Fri 22:13". */
export function utcDayClock(seconds: number, locale = "en"): string {
  const weekday = dateFormat(locale, { weekday: "short", timeZone: "UTC" });
  return `${weekday.format(seconds * 1000)} ${utcClock(seconds)}`;
}

/** The UTC time of day, after the weekday when that day isn't today. */
export function formatUtcClock(seconds: number, locale: string, nowMs: number): string {
  const dayOf = (ms: number) => Math.floor(ms / 86_400_000);
  const isToday = dayOf(seconds * 1000) === dayOf(nowMs);
  return isToday ? utcClock(seconds) : utcDayClock(seconds, locale);
}

const LATEST_DATE_SEC = 8.64e12;

/** "2026-10-10 08:30 UTC", cut to the minute; null for a time that is missing or that no date holds. */
export function utcStamp(seconds: number | null | undefined): string | null {
  if (!seconds || !(seconds > 0 && seconds <= LATEST_DATE_SEC)) return null;
  return `${new Date(seconds * 1000).toISOString().slice(0, -8).replace("T", " ")} UTC`;
}
