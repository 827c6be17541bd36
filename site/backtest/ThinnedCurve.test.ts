import { expect, test } from "vitest";
import { ThinnedCurve } from "./ThinnedCurve";

test("a long curve gets few points, its extremes and its end among them", () => {
  const curve = new ThinnedCurve();
  const values = new Map([
    [4001, -50],
    [7003, 80],
  ]);
  for (let time = 0; time <= 9999; time++) curve.add(time, values.get(time) ?? 1);
  const points = curve.points((time) => time);
  expect(points.length).toBeLessThan(810);
  expect(points.filter(([, value]) => value !== 1)).toEqual([...values]);
  expect(points.at(-1)).toEqual([9999, 1]);
});
