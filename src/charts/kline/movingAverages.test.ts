/*
 * Checks the averages on four closes: for period 3 the last is (2 + 6 + 4) / 3 = 4.
 */
import { expect, test } from "vitest";
import { kMovingAverages } from "./movingAverages";

test("an average begins once its period has enough bars", () => {
  const bars = [1, 2, 6, 4].map((close) => ({ close }));
  expect(kMovingAverages(bars, [1, 3, 5])).toEqual([
    [1, 2, 6, 4],
    [null, null, 3, 4],
    [null, null, null, null],
  ]);
});
