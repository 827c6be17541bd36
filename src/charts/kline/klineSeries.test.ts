/*
 * Checks which bars a chart accepts: one unsound closed bar empties the series, while an unsound
 * forming bar is merely left out.
 */
import { expect, test } from "vitest";
import { klineSeries } from "./klineSeries";

const bar = (time: number, change = {}) => ({
  time,
  open: 5,
  high: 6,
  low: 4,
  close: 5,
  volume: 0,
  ...change,
});

const closed = [bar(60), bar(120)];

test("one bad bar makes the whole series unfit", () => {
  const bad = [
    { time: 60 },
    { low: 5.5 },
    { high: 4.5 },
    { low: 0 },
    { volume: -1 },
    { open: NaN },
  ];
  // Times must rise, so a third bar at 60 fails after the one at 120.
  for (const change of bad) {
    const series = klineSeries([...closed, bar(180, change)], null);
    expect(series).toEqual({ bars: [], forming: false, accepted: false });
  }
  expect(klineSeries([], null).accepted).toBe(true);
});

test("a forming bar joins when it is sound and newer than the closed ones", () => {
  expect(klineSeries(closed, bar(180))).toMatchObject({ forming: true, bars: { length: 3 } });
  // An equal time isn't newer, so 120 after 120 stays out.
  for (const forming of [bar(120), bar(180, { low: 0 }), null]) {
    expect(klineSeries(closed, forming)).toEqual({ bars: closed, forming: false, accepted: true });
  }
  expect(klineSeries([], bar(60)).bars).toEqual([]);
});
