/** The stretch of the time axis in view, counted in bars: the oldest bar covers 0 to 1. */
export interface TimeWindow {
  left: number;
  right: number;
}

/** The slimmest and the widest room of one bar, in layout units. */
const MIN_SLOT = 1;
const MAX_SLOT = 48;

/** Room that the newest bar keeps from the right edge. */
export const END_GAP = 14;

export function slotOf({ left, right }: TimeWindow, width: number): number {
  return width / (right - left);
}

/** Where the point at `x` lies, in bars. */
export function timeAt(window: TimeWindow, width: number, x: number): number {
  return window.left + x / slotOf(window, width);
}

/** Moves the picture by `distance`: to the right, and older bars come into view. */
export function slide(window: TimeWindow, width: number, distance: number): TimeWindow {
  const bars = distance / slotOf(window, width);
  return { left: window.left - bars, right: window.right - bars };
}

/** Widens the bars by `factor`; what lies at `x` stays there. */
export function zoom(window: TimeWindow, width: number, factor: number, x: number): TimeWindow {
  const slot = slotOf(window, width);
  const wanted = Math.min(Math.max(slot * factor, MIN_SLOT), MAX_SLOT);
  const fixed = timeAt(window, width, x);
  return { left: fixed - x / wanted, right: fixed + (width - x) / wanted };
}

/** How far to the right a window of its size can go. */
export function endOf(window: TimeWindow, width: number, count: number): number {
  return count + END_GAP / slotOf(window, width);
}

/** Goes as far as it takes to have a whole bar in view. */
export function reveal({ left, right }: TimeWindow, index: number): TimeWindow {
  const way = Math.min(index - left, 0) + Math.max(index + 1 - right, 0);
  return { left: left + way, right: right + way };
}

/** Keeps the window on the bars. Those that don't fill it stand at its right edge. */
export function keepOnBars(window: TimeWindow, width: number, count: number): TimeWindow {
  const size = window.right - window.left;
  const right = Math.min(Math.max(window.right, size), endOf(window, width, count));
  return { left: right - size, right };
}

/** Goes a part of the way to the newest bars. */
export function approachEnd(
  window: TimeWindow,
  width: number,
  count: number,
  part: number,
): TimeWindow {
  const way = (endOf(window, width, count) - window.right) * part;
  return { left: window.left + way, right: window.right + way };
}

export interface VisibleBars {
  /** Of the first bar in view. */
  from: number;
  /** Just after the last one. */
  to: number;
  /** The newest bar is in view. */
  atLatest: boolean;
}

/** The bars whose middle is in view. */
export function visibleBars({ left, right }: TimeWindow, count: number): VisibleBars {
  const from = Math.max(0, Math.ceil(left - 0.5));
  const to = Math.min(count, Math.floor(right + 0.5));
  return { from, to, atLatest: to === count };
}

/** The bar in view that lies nearest to the point at `x`. */
export function barAt(window: TimeWindow, width: number, count: number, x: number): number {
  const { from, to } = visibleBars(window, count);
  return Math.min(Math.max(Math.floor(timeAt(window, width, x)), from), to - 1);
}
