import { expect, test, vi } from "vitest";
import { onRestart } from "./restart";
import { router } from "./router";
import { siteFetch } from "./services";
import { SITE_ORIGIN } from "./site";
import { setForeground } from "./testServices";

test.each([
  ["/api/bots", {}, `${SITE_ORIGIN}/api/bots`, SITE_ORIGIN],
  [`${SITE_ORIGIN}/api/bots`, {}, `${SITE_ORIGIN}/api/bots`, SITE_ORIGIN],
  ["/api/bots", { ORIGIN: "https://mine" }, `${SITE_ORIGIN}/api/bots`, "https://mine"],
  ["/api/trader", {}, `${SITE_ORIGIN}/api/trader`, SITE_ORIGIN],
  ["/api/trade", {}, `${SITE_ORIGIN}/api/trade`, null],
  ["/api/trade?a=1", {}, `${SITE_ORIGIN}/api/trade?a=1`, null],
  ["/api/trade/orders", {}, `${SITE_ORIGIN}/api/trade/orders`, null],
  ["//elsewhere/api", {}, "//elsewhere/api", null],
  ["https://elsewhere/api", {}, "https://elsewhere/api", null],
])("a request to %s with %o goes to %s", async (target, headers, url, origin) => {
  const send = vi.fn(async () => new Response());
  const options = { headers };
  await siteFetch(send as typeof fetch)(target, options);
  const [sentTo, sentWith] = send.mock.calls[0] as unknown as [string, RequestInit];
  expect(sentTo).toBe(url);
  expect(new Headers(sentWith.headers).get("origin")).toBe(origin);
  expect(options).toEqual({ headers });
});

test("going to the background and back is told to document and window, in this order", () => {
  const heard: string[] = [];
  const hear = (event: Event) => heard.push(`${event.type} ${document.visibilityState}`);
  document.addEventListener("visibilitychange", hear);
  window.addEventListener("focus", hear);
  window.addEventListener("blur", hear);
  window.addEventListener("blur", hear);
  setForeground(false);
  window.removeEventListener("blur", hear);
  setForeground(true);
  setForeground(true);
  expect(heard).toEqual([
    "visibilitychange hidden",
    "blur hidden",
    "visibilitychange visible",
    "focus visible",
    "visibilitychange visible",
    "focus visible",
  ]);
});

test("the location follows the router and reloads by a restart", () => {
  const restarted = vi.fn();
  onRestart(restarted);
  location.assign("/account?tab=settings#data");
  expect(router.canGoBack).toBe(true);
  expect(location.href).toBe(`${SITE_ORIGIN}/account?tab=settings#data`);
  location.reload();
  expect(restarted).toHaveBeenCalledOnce();
});

test.each([
  ["(min-width: 768px)", false],
  ["(min-width: 300px) and (max-width: 400px)", true],
  ["(max-width:389.5px)", false],
  ["(prefers-color-scheme: dark)", false],
])("on a window 390 wide %s matches: %s", (media, matches) => {
  expect(matchMedia(media).matches).toBe(matches);
});
