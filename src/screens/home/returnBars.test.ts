import { expect, test } from "vitest";
import { returnBars } from "./returnBars";

const layout = (...returns: number[]) => {
  const points = returns.map((totalReturnPct) => ({ symbol: "XAUUSD", totalReturnPct }));
  const { bars, zeroY } = returnBars(points, 220, 90);
  const boxes = bars.map(({ x, y, width, height }) =>
    [x, y, width, height].map((value) => Number(value.toFixed(2))),
  );
  return { boxes, zeroY };
};

test("bars stand on the zero line or hang from it", () => {
  expect(layout(6, -2)).toEqual({
    boxes: [
      [24.14, 4, 65.72, 61.5],
      [130.14, 65.5, 65.72, 20.5],
    ],
    zeroY: 65.5,
  });
  expect(layout(3)).toEqual({ boxes: [[44.28, 4, 131.44, 82]], zeroY: 86 });
});

test("returns of nothing are still seen", () => {
  const { boxes, zeroY } = layout(0, 0);
  expect(zeroY).toBe(45);
  expect(boxes.map(([, y, , height]) => [y, height])).toEqual([
    [45, 1],
    [45, 1],
  ]);
});
