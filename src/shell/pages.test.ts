import { expect, test } from "vitest";
import { isPrototypeRoute } from "./pages";

test.each([
  ["/", true],
  ["/markets", true],
  ["/bots/new", true],
  ["/bots/bot_m1x", true],
  ["/bots", false],
  ["/bots/", false],
  ["/bots/bot_m1x/trades", false],
  ["/terms", false],
  ["/markets/XAUUSD", false],
])("%s has the top bar: %s", (pathname, expected) => {
  expect(isPrototypeRoute(pathname)).toBe(expected);
});
