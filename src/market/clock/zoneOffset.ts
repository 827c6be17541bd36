const MINUTE_MS = 60_000;
const HOUR_MS = 3_600_000;
const STRETCH_MS = 32 * 24 * HOUR_MS;

/** A month or so in which the offset changes once at most. */
interface Stretch {
  index: number;
  changesAt: number;
  before: number;
  after: number;
}

/** How many milliseconds a time zone's clock is ahead of UTC at an instant; below 0 in the west. */
export function zoneOffset(timeZone: string | undefined): (utcMs: number) => number {
  const stretches = new Map<number, Stretch>();
  let latest: Stretch | undefined;
  let wallClock: Intl.DateTimeFormat | undefined;

  /** Asking the time-zone data is slow on a phone, so the change is searched for, to the hour. */
  function readStretch(index: number): Stretch {
    let unchanged = index * STRETCH_MS;
    let changesAt = unchanged + STRETCH_MS;
    const before = readOffsetMs(unchanged);
    const after = readOffsetMs(changesAt);
    while (before !== after && changesAt - unchanged > HOUR_MS) {
      const middle = unchanged + Math.floor((changesAt - unchanged) / HOUR_MS / 2) * HOUR_MS;
      if (readOffsetMs(middle) === before) unchanged = middle;
      else changesAt = middle;
    }
    const stretch = { index, changesAt, before, after };
    stretches.set(index, stretch);
    return stretch;
  }

  function readOffsetMs(utcMs: number): number {
    wallClock ??= new Intl.DateTimeFormat("en-US", {
      timeZone,
      hourCycle: "h23",
      year: "numeric",
      month: "numeric",
      day: "numeric",
      hour: "numeric",
      minute: "numeric",
    });
    const parts: Record<string, number> = {};
    for (const { type, value } of wallClock.formatToParts(utcMs)) parts[type] = Number(value);
    const { year = 0, month = 0, day = 0, hour = 0, minute = 0 } = parts;
    return Date.UTC(year, month - 1, day, hour, minute) - Math.floor(utcMs / MINUTE_MS) * MINUTE_MS;
  }

  return (utcMs) => {
    const index = Math.floor(utcMs / STRETCH_MS);
    if (latest?.index !== index) latest = stretches.get(index) ?? readStretch(index);
    return utcMs < latest.changesAt ? latest.before : latest.after;
  };
}
