/*
 * Checks the strokes, labels and widths of a chart picture on three small bars that can be worked
 * out by hand. Heights such as `highest.y` are in layout units from the top, while the paths count
 * in whole pixels, here twice as many.
 */
import { expect, test } from "vitest";
import { barWidths } from "./barShapes";
import { klinePicture } from "./klinePicture";
import { priceMarks, priceScale } from "./priceScale";

const bar = (time: number, open: number, high: number, low: number, close: number) => ({
  time,
  open,
  high,
  low,
  close,
  volume: time,
});

const bars = [bar(1, 12, 13, 11, 12.5), bar(2, 12, 20, 10, 11), bar(3, 11, 11, 11, 11)];
/**
 * Three bars across 90 units get 30 each, which is 60 pixels, so their middles lie at 30, 90 and
 * 150.
 */
const pane = { width: 90, height: 100, pixelRatio: 2 };

function draw(left: number, right: number, list = bars) {
  return klinePicture({ bars: list, averages: [], digits: 1 }, { left, right }, pane, []);
}

test("the price axis fits the bars in view", () => {
  const all = draw(0, 3);
  expect([all.highest.text, all.lowest.text]).toEqual(["20.0", "10.0"]);
  expect([all.highest.y, all.lowest.y]).toEqual([8, 76]);
  expect(draw(0, 1).highest.text).toBe("13.0");
});

test("bars are strokes on whole pixels, rising and falling ones apart", () => {
  // The flat bar still gets a stroke, from 138 to 140. The largest volume, 3, takes 17% of the 200
  // pixels: 34, up to 166.
  const { bodies, wicks, volumes } = draw(0, 3);
  expect(bodies).toEqual(["M30 118V125M150 138V140", "M90 125V138"]);
  expect(wicks).toEqual(["M30 111V138M150 138V140", "M90 16V152"]);
  expect(volumes).toEqual(["M30 200V188M150 200V166", "M90 200V177"]);
});

test("bars that never moved lie in the middle", () => {
  // A margin of 0.5 on both sides makes the scale run from 10.5 to 11.5, so 11 lands halfway
  // between 8 and 76.
  const { highest, lowest } = draw(2, 3);
  expect([highest.y, lowest.y]).toEqual([42, 42]);
});

test.each([
  [1.08123, 1.08345, 5, ["1.08350", "1.08300", "1.08250", "1.08200", "1.08150"]],
  [4131, 4154, 2, ["4150.00", "4140.00", "4130.00"]],
  [150.001, 150.003, 3, ["150.003", "150.002", "150.001"]],
])("between %d and %d the round prices are labelled", (low, high, digits, texts) => {
  // For 4131 to 4154, a gap of 40 covers about 5.1 in price, which rounds up to steps of 10.
  const scale = priceScale(low, high, 10, 190);
  const marks = priceMarks(scale, 0, 200, 40, digits).map((price) => price.toFixed(digits));
  expect(marks.reverse()).toEqual(texts);
});

test("bodies get slimmer with their room, until only lines are left", () => {
  for (const pixelRatio of [1, 2, 2.625, 3]) {
    for (let slot = 1; slot < 150; slot += 0.7) {
      const { wick, body } = barWidths(slot, pixelRatio);
      expect(Math.max(wick, body)).toBeLessThanOrEqual(Math.ceil(slot));
      // An even difference lets the body and the wick share one middle.
      if (body) expect((body - wick) % 2).toBe(0);
    }
  }
  expect(barWidths(3, 3)).toEqual({ wick: 2, body: 0 });
  expect(barWidths(21, 3)).toEqual({ wick: 3, body: 15 });
});
