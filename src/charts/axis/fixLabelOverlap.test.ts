import { expect, test } from "vitest";
import { fixLabelOverlap } from "./fixLabelOverlap";

test.each([
  ["apart stay where they are", [40, 80], [40, 80]],
  ["that touch make room upwards in the upper half", [50, 52], [35, 52]],
  ["that touch make room downwards in the lower half", [149, 150, 152], [149, 166, 183]],
  ["pushed out at the top come back as a group", [3, 5], [7.5, 24.5]],
  ["pushed out at the bottom come back as a group", [187, 190], [166.5, 183.5]],
  ["far outside stay outside", [-30], [-30]],
])("labels %s", (_rule, coordinates, fixed) => {
  const labels = coordinates.map((coordinate) => ({ coordinate }));
  expect(fixLabelOverlap(labels, 192).map((label) => label.fixedCoordinate)).toEqual(fixed);
});
