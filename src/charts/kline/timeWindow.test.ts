/*
 * Checks the arithmetic of the window in view, and that a bookmark finds its place again when the
 * list of bars has changed. Windows count in bars and drags in layout units, so at the usual slot
 * of 10 the width of 300 shows 30 bars.
 */
import { expect, test } from "vitest";
import { bookmark, newest, openAt } from "./bookmark";
import { barAt, keepOnBars, slide, slotOf, timeAt, visibleBars, zoom } from "./timeWindow";

const WIDTH = 300;

/**
 * A bar's time follows from its number, not from its index, so it can be recognised in lists that
 * begin elsewhere.
 */
const bars = (from: number, to: number) =>
  Array.from({ length: to - from }, (_, i) => ({ time: (from + i) * 60 }));

/** The times of the first and the last bar in view. */
function timesInView(list: { time: number }[], place: Parameters<typeof openAt>[0]) {
  const { from, to } = visibleBars(openAt(place, WIDTH, list), list.length);
  return [list[from]?.time, list[to - 1]?.time];
}

test("a chart opens at its newest bars and stays on them", () => {
  // The end gap of 14 units is 1.4 bars, so the window runs from 71.4 to 101.4. Bar 71 counts as
  // in view because its middle, 71.5, is.
  const window = openAt(newest(10), WIDTH, bars(0, 100));
  expect(visibleBars(window, 100)).toEqual({ from: 71, to: 100, atLatest: true });
  expect(keepOnBars(slide(window, WIDTH, -50), WIDTH, 100)).toEqual(window);
  expect(keepOnBars(slide(window, WIDTH, 5000), WIDTH, 100).left).toBe(0);
});

test("few bars stand at the right edge, wherever they are dragged", () => {
  const window = openAt(newest(10), WIDTH, bars(0, 5));
  expect(visibleBars(window, 5)).toEqual({ from: 0, to: 5, atLatest: true });
  for (const distance of [-80, 80]) {
    // Five bars can't fill a window of 30, so its right side returns to 6.4 whichever way it was
    // dragged.
    const moved = keepOnBars(slide(window, WIDTH, distance), WIDTH, 5);
    expect(visibleBars(moved, 5).from).toBe(0);
    expect(moved.right).toBeGreaterThan(5);
  }
});

test("a zoom keeps what lies under the fingers, up to its limits", () => {
  const window = { left: 20, right: 50 };
  for (const factor of [0.5, 1.5, 0.001, 1000]) {
    const zoomed = zoom(window, WIDTH, factor, 120);
    // The point at 120 is 12 bars from the left: 20 + 12 = 32. The extreme factors end at slots 1
    // and 48.
    expect(timeAt(zoomed, WIDTH, 120)).toBeCloseTo(32, 9);
    expect(slotOf(zoomed, WIDTH)).toBeCloseTo(Math.min(Math.max(10 * factor, 1), 48), 9);
  }
});

test("the nearest bar in view lies under a point, also beside the bars", () => {
  const window = openAt(newest(10), WIDTH, bars(0, 100));
  // The points at -20 and 299 fall on 69 and 101, which are pulled back to the bars in view, 71
  // and 99.
  expect([-20, 100, 299].map((x) => barAt(window, WIDTH, 100, x))).toEqual([71, 81, 99]);
});

test("a place holds while bars come and go, and goes on with the newest", () => {
  const before = bars(100, 600);
  const end = openAt(newest(10), WIDTH, before);
  const back = bookmark(slide(end, WIDTH, 1000), WIDTH, before);
  const inView = timesInView(before, back);
  // Dropping the oldest bar or loading a hundred older ones shifts the indexes, yet the times in
  // view stay.
  expect(timesInView(bars(101, 601), back)).toEqual(inView);
  expect(timesInView(bars(0, 601), back)).toEqual(inView);

  // 12 units are only 1.2 bars, so the newest bar is still in view and the place follows the one
  // that arrives.
  const nearEnd = bookmark(slide(end, WIDTH, 12), WIDTH, before);
  expect(timesInView(bars(101, 601), nearEnd)[1]).toBe(600 * 60);
});

test("a place whose bars are gone opens at the oldest ones left", () => {
  const before = bars(0, 500);
  const oldest = bookmark({ left: 0, right: 30 }, WIDTH, before);
  expect(timesInView(bars(100, 600), oldest)[0]).toBe(100 * 60);
});
