import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { setForeground } from "../platform/browser/testServices";
import { SILENCE, testSite } from "../platform/requests/testSite";
import { readDepthReply } from "./depthReply";
import { createDepthFeed } from "./useDepthSnapshot";

const URL = "GET /api/market/orderbook?symbol=XAUUSD";
const NOW = 1_750_248_000_000;
const after = (ms: number) => vi.advanceTimersByTimeAsync(ms);

const TOP = {
  bid: 2000,
  ask: 2000.3,
  spread: 0.3,
  volume: null,
  stale: false,
  decimals: 2,
  lastUpdated: NOW,
};
const REPLY = {
  symbol: "XAUUSD",
  supported: false,
  reason: "depth_not_supported_by_feed",
  quoteStatus: "available",
  receipt: { asOfUtc: NOW / 1000 },
  topOfBook: TOP,
};

beforeEach(() => {
  vi.useFakeTimers({ now: NOW });
});

afterEach(() => {
  vi.useRealTimers();
});

test.each([
  { symbol: "EURUSD" },
  { supported: true },
  { reason: "" },
  { quoteStatus: "live" },
  { receipt: {} },
  { receipt: { asOfUtc: 0 } },
  { topOfBook: { ...TOP, ask: 1999 } },
  { topOfBook: { ...TOP, bid: 0 } },
  { topOfBook: { ...TOP, volume: 0 } },
  { topOfBook: { ...TOP, decimals: 2.5 } },
])("a reply with %j is refused", (change) => {
  expect(readDepthReply({ ...REPLY, ...change }, "XAUUSD")).toBeNull();
});

test("the last good quote stays through failures, as a stale one", async () => {
  const { answers, asked } = testSite();
  const { view, start } = createDepthFeed("XAUUSD");
  const status = () => view.get().status;
  const stop = start();
  expect(status()).toBe("loading");
  await after(0);
  expect(status()).toBe("unavailable");

  answers[URL] = REPLY;
  await after(5000);
  expect(view.get()).toMatchObject({ status: "live", receiptDate: new Date(NOW) });
  expect(view.get().formatPrice(view.get().quote?.ask)).toBe("2000.30");
  answers[URL] = SILENCE;
  await after(5000 + 9999);
  expect(status()).toBe("live");
  await after(1);
  expect(view.get()).toMatchObject({ status: "stale", quote: { bid: 2000 } });

  stop();
  await after(60_000);
  expect(asked).toHaveLength(3);
});

test.each([
  ["live", {}, 59_000],
  ["stale", {}, 60_000],
  ["stale", { quoteStatus: "stale" }, 0],
  ["stale", { topOfBook: { ...TOP, stale: true } }, 0],
  ["stale", { topOfBook: { ...TOP, lastUpdated: 0 } }, 0],
  ["unavailable", { topOfBook: null, receipt: { asOfUtc: null } }, 0],
])("a quote is %s: %j after %i ms", async (status, change, age) => {
  vi.setSystemTime(NOW + age);
  testSite({ [URL]: { ...REPLY, ...change } });
  const { view, start } = createDepthFeed("XAUUSD");
  const stop = start();
  await after(0);
  expect(view.get().status).toBe(status);
  stop();
});

test("whoever comes back after a while sees at once that the quote is an old one", async () => {
  const { answers } = testSite({ [URL]: REPLY });
  const { view, start } = createDepthFeed("XAUUSD");
  const stop = start();
  await after(0);
  expect(view.get().status).toBe("live");

  answers[URL] = SILENCE;
  setForeground(false);
  vi.setSystemTime(NOW + 3_600_000);
  setForeground(true);
  expect(view.get().status).toBe("stale");
  stop();
});
