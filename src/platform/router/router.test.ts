import { beforeEach, expect, test, vi } from "vitest";
import { parsePlace, router, setLocaleSetter, takeKeepScroll } from "./router";

test.each([
  [
    "https://any.host:81/en/account/?tab=settings#simulated",
    "/account",
    "?tab=settings",
    "#simulated",
  ],
  ["/zh-CN", "/", "", ""],
  ["/en?tab=settings", "/", "?tab=settings", ""],
  ["/en#simulated", "/", "", "#simulated"],
  ["/en/en/bots", "/en/bots", "", ""],
  ["/english", "/english", "", ""],
  ["/EN/bots", "/EN/bots", "", ""],
  ["/bots///", "/bots", "", ""],
  ["//", "/", "", ""],
  ["", "/", "", ""],
  ["bots/new", "/bots/new", "", ""],
  ["/bots?", "/bots", "", ""],
  ["/bots#", "/bots", "", "#"],
  ["/bots#a?b", "/bots", "", "#a?b"],
])("%s is a place", (href, pathname, search, hash) => {
  expect(parsePlace(href)).toEqual({ pathname, search, hash });
});

beforeEach(() => {
  while (router.back());
  router.replace("/");
  takeKeepScroll();
});

test("back leads through the pushed places to the first and no further", () => {
  router.push("/bots");
  router.replace("/markets");
  router.push("/help");
  expect(router.back()).toBe(true);
  expect(router.place.pathname).toBe("/markets");
  expect(router.back()).toBe(true);
  expect(router.place.pathname).toBe("/");
  expect(router.back()).toBe(false);
});

test("the place already shown is no navigation, but its locale still counts", () => {
  const switched = vi.fn();
  setLocaleSetter(switched);
  const before = router.place;
  router.push("/", { locale: "zh-CN" });
  expect(switched).toHaveBeenCalledWith("zh-CN");
  expect(router.place).toBe(before);
  expect(router.back()).toBe(false);
});

test("keeping the scroll position is asked for once and never by going back", () => {
  router.push("/help#hours", { scroll: false });
  expect(takeKeepScroll()).toBe(true);
  expect(takeKeepScroll()).toBe(false);
  router.replace("/help#faq", { scroll: false });
  router.back();
  expect(takeKeepScroll()).toBe(false);
});
