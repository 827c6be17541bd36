import { endOf, keepOnBars, slotOf, type TimeWindow, visibleBars } from "./timeWindow";

/** Where a chart was open, told by the clock, so that it holds while bars come and go. */
export interface Bookmark {
  /** Room of one bar in layout units. */
  slot: number;
  /** The bar that the right edge is counted from; none counts from the newest. */
  time: number | null;
  /** Bars from there to the right edge. */
  ahead: number;
}

type Timed = readonly { time: number }[];

const FIRST_SLOT = 7;

/** The newest bars, at the zoom given. */
export function newest(slot = FIRST_SLOT): Bookmark {
  return { slot, time: null, ahead: Number.POSITIVE_INFINITY };
}

/** Remembers a window. One with the newest bar in view goes on with every new bar. */
export function bookmark(window: TimeWindow, width: number, bars: Timed): Bookmark {
  const slot = slotOf(window, width);
  if (visibleBars(window, bars.length).atLatest) {
    const isAtEnd = window.right > endOf(window, width, bars.length) - 1e-6;
    return isAtEnd ? newest(slot) : { slot, time: null, ahead: window.right - bars.length };
  }
  const index = Math.floor(window.right);
  return { slot, time: bars[index]?.time ?? null, ahead: window.right - index };
}

export function openAt({ slot, time, ahead }: Bookmark, width: number, bars: Timed): TimeWindow {
  const size = width / slot;
  const start = time === null ? bars.length : indexOfTime(bars, time);
  const right = Math.min(start + ahead, bars.length + size);
  return keepOnBars({ left: right - size, right }, width, bars.length);
}

/** The first bar that isn't older than `time`. */
export function indexOfTime(bars: Timed, time: number): number {
  let from = 0;
  let to = bars.length;
  while (from < to) {
    const middle = (from + to) >> 1;
    if ((bars[middle]?.time ?? 0) < time) from = middle + 1;
    else to = middle;
  }
  return from;
}
