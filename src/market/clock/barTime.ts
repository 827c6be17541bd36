import { dateFormat, utcStamp } from "../../ui/format";

/** The clock of a list of bars: the broker's, whose digits are shown as they are, or UTC. */
export type BarClock = "broker" | "utc";

interface BarTimeOptions {
  dateOnly?: boolean;
  /** The device's unless given. */
  timeZone?: string;
}

const CLOCK = { hour: "2-digit", minute: "2-digit", hourCycle: "h23" } as const;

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
  return {
    text: dateFormat(locale, {
      year: "numeric",
      month: "short",
      day: "numeric",
      ...(!dateOnly && CLOCK),
      timeZone: shownZone,
    }).format(date),
    title: clock === "broker" ? "" : (utcStamp(time) ?? ""),
  };
}

/** The zone that shows a clock's times; undefined is the device's. */
export function chartTimeZone(clock: BarClock): "UTC" | undefined {
  return clock === "broker" ? "UTC" : undefined;
}
