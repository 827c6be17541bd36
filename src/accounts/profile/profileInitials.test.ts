import { expect, test } from "vitest";
import { profileInitials } from "./profileInitials";

test.each([
  ["blue fox", "BF"],
  [" river  blue fox ", "RF"],
  ["blue", "B"],
  ["", ""],
  ["ßeta fox", "ßF"],
  ["李 fox", "李"],
  ["fox 李", "F"],
  ["👩‍🚀 fox", "👩‍🚀"],
])("%j shows %j", (name, initials) => {
  expect(profileInitials(name)).toBe(initials);
});
