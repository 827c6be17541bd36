import { expect, test } from "vitest";
import { activeMobileNavKey, isMoreKey } from "./navigation";

test.each([
  ["/", "overview", false],
  ["", "overview", false],
  ["///", "overview", false],
  ["/bots/new", "create", false],
  ["/bots/new/", "create", false],
  ["/bots/new/review", "bots", false],
  ["/bots", "bots", false],
  ["/bots/bot_m1x", "bots", false],
  ["/botsx", null, false],
  ["/strategies/grid", "strategies", false],
  ["/positions", "positions", true],
  ["/help", "help", true],
  ["/Help", null, false],
  ["/signin", null, false],
])("%s lights %s", (pathname, key, inMoreSheet) => {
  expect(activeMobileNavKey(pathname)).toBe(key);
  expect(isMoreKey(activeMobileNavKey(pathname))).toBe(inMoreSheet);
});
