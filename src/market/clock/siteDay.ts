import { dateFormat, formatOrDash } from "../../ui/format";

const SINGAPORE_AHEAD_MS = 8 * 3_600_000;

/** The day on which a moment falls in Singapore, where the site's day begins: "2027-01-01". */
export function dayInSingapore(utcMs: number): string {
  return new Date(utcMs + SINGAPORE_AHEAD_MS).toISOString().slice(0, 10);
}

/** When a day ends there, in UTC milliseconds. */
export function endInSingapore(day: string): number {
  return Date.parse(day) + 24 * 3_600_000 - SINGAPORE_AHEAD_MS;
}

/** A day as it is written, wherever the phone is: "Jan 1". */
export function dayLabel(day: string | null, locale: string): string {
  const format = dateFormat(locale, { month: "short", day: "numeric", timeZone: "UTC" });
  return formatOrDash(day, (written) => format.format(Date.parse(written)));
}
