import type { BarClock } from "./backtestResult";

interface BarTimeOptions {
  dateOnly?: boolean;
  /** The device's unless given. */
  timeZone?: string;
}

const formats = new Map<string, Intl.DateTimeFormat>();

/** Tables have hundreds of times, and a format is slow to make. */
function dateFormat(locale: string, { dateOnly = false, timeZone }: BarTimeOptions) {
  const key = `${locale} ${dateOnly} ${timeZone}`;
  let format = formats.get(key);
  if (!format) {
    const clock = { hour: "2-digit", minute: "2-digit", hourCycle: "h23" } as const;
    format = new Intl.DateTimeFormat(locale, {
      year: "numeric",
      month: "short",
      day: "numeric",
      ...(!dateOnly && clock),
      timeZone,
    });
    formats.set(key, format);
  }
  return format;
}

/**
 * A time in seconds as "Nov 14, 2026, 11:06", and the UTC time where that may be another. The
 * broker's times show their own digits everywhere.
 */
export function formatBarTime(
  time: number | null,
  clock: BarClock,
  locale: string,
  { dateOnly, timeZone }: BarTimeOptions = {},
): { text: string; title: string } {
  if (time === null) return { text: "—", title: "" };
  const date = new Date(time * 1000);
  const shownZone = chartTimeZone(clock) ?? timeZone;
  const utc = `${date.toISOString().slice(0, 16).replace("T", " ")} UTC`;
  return {
    text: dateFormat(locale, { dateOnly, timeZone: shownZone }).format(date),
    title: clock === "broker" ? "" : utc,
  };
}

/** The zone that shows a clock's times; undefined is the device's. */
export function chartTimeZone(clock: BarClock): "UTC" | undefined {
  return clock === "broker" ? "UTC" : undefined;
}

/** Results older than this are marked. */
export const OLD_AFTER_HOURS = 48;

export function ageHours(utcSeconds: number, nowMs = Date.now()): number {
  return (nowMs / 1000 - utcSeconds) / 3600;
}
