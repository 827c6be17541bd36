import { expect, test } from "vitest";
import { alignTickMarkLabelCoordinate } from "./alignTickMarkLabelCoordinate";
import { priceAxisWidth } from "./axisSizes";
import { contrastForeground, fitLabelBox } from "./valueLabel";

test("the price axis has an even width that follows its texts", () => {
  expect([0, 40.3, 41.5, 44.6].map(priceAxisWidth)).toEqual([56, 62, 64, 66]);
});

test.each([
  [100, 2.625, { top: 240 / 2.625, height: 46 / 2.625, width: 173 / 2.625 }],
  [100, 3, { top: 275 / 3, height: 17, width: 66 }],
  [100.4, 2, { top: 92, height: 17, width: 66 }],
])("a value label at %d snaps to device pixels at a ratio of %d", (y, pixelRatio, box) => {
  expect(fitLabelBox(y, 66, pixelRatio)).toEqual(box);
});

test("a time label at either end is moved inside the pane", () => {
  const moved = [3, 270, 100].map((x) => alignTickMarkLabelCoordinate(x, 20, 274));
  expect(moved).toEqual([9.5, 263.5, 100]);
});

test("text on a colour is black only where the colour is bright", () => {
  expect(["#10B981", "#F59E0B", "#ffffff", "#fff"].map(contrastForeground)).toEqual([
    "#ffffff",
    "#ffffff",
    "#000000",
    "#ffffff",
  ]);
});
