import { expect, test, vi } from "vitest";
import { SITE_ORIGIN } from "../site";
import { siteFetch } from "./siteFetch";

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
