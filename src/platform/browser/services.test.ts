import { expect, test, vi } from "vitest";
import { onRestart } from "../restart";
import { router } from "../router/router";
import { SITE_ORIGIN } from "../site";
import { setForeground } from "./testServices";

test("going to the background and back is told to document and window, in this order", () => {
  const heard: string[] = [];
  const hear = (event: Event) => heard.push(`${event.type} ${document.visibilityState}`);
  document.addEventListener("visibilitychange", hear);
  window.addEventListener("focus", hear);
  window.addEventListener("blur", hear);
  window.addEventListener("blur", hear);
  setForeground(true);
  setForeground(false);
  window.removeEventListener("blur", hear);
  setForeground(true);
  expect(heard).toEqual([
    "visibilitychange hidden",
    "blur hidden",
    "visibilitychange visible",
    "focus visible",
  ]);
});

test("the location follows the router and reloads by a restart", () => {
  const restarted = vi.fn();
  onRestart(restarted);
  location.assign("/account?tab=settings#data");
  expect(location.href).toBe(`${SITE_ORIGIN}/account?tab=settings#data`);
  location.reload();
  expect(restarted).toHaveBeenCalledOnce();
  expect(router.back()).toBe(true);
});

test.each([
  ["(min-width: 768px)", false],
  ["(min-width: 300px) and (max-width: 400px)", true],
  ["(max-width:389.5px)", false],
  ["(prefers-color-scheme: dark)", false],
])("on a window 390 wide %s matches: %s", (media, matches) => {
  expect(matchMedia(media).matches).toBe(matches);
});
