import { expect, test } from "vitest";
import { toLineData } from "./toLineData";

test("points are put in order, one a second, without those that are no numbers", () => {
  const data = toLineData([
    [3.7, 1],
    [1, 2],
    [Number.NaN, 9],
    [3.2, 5],
  ]);
  expect(data).toEqual([
    { time: 1, value: 2 },
    { time: 3, value: 5 },
  ]);
});
