import { zoneOffset } from "./zoneOffset";

const offsetMs = zoneOffset("America/New_York");

/** An instant on New York's calendar: month from 1, `dow` from 0 for Sunday. */
interface NyParts {
  y: number;
  m: number;
  d: number;
  dow: number;
  hour: number;
  minute: number;
}

export function nyParts(utcMs: number): NyParts {
  const wall = new Date(utcMs + offsetMs(utcMs));
  return {
    y: wall.getUTCFullYear(),
    m: wall.getUTCMonth() + 1,
    d: wall.getUTCDate(),
    dow: wall.getUTCDay(),
    hour: wall.getUTCHours(),
    minute: wall.getUTCMinutes(),
  };
}

/** The UTC milliseconds at which New York's wall clock shows an hour; `day` may run past the month. */
export function nyWallTimeToUtc(year: number, month: number, day: number, hour: number): number {
  const wall = Date.UTC(year, month - 1, day, hour);
  return wall - offsetMs(wall - offsetMs(wall));
}

/** New York's offset from UTC in seconds, below 0. */
export function newYorkOffsetSec(utcSec: number): number {
  return offsetMs(utcSec * 1000) / 1000;
}
