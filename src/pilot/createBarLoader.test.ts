import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { barsUpTo, historyReply } from "../market/testMarket";
import { testSite } from "../platform/requests/testSite";
import { createBarLoader } from "./createBarLoader";

const ASKED = "GET /api/market/history?symbol=XAUUSD&tf=H1&count=1000";
const MINUTE = 60_000;

beforeEach(() => void vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

function reply(count: number) {
  const fields = { symbol: "XAUUSD", timeframe: "H1", requested: 1000 };
  return historyReply(barsUpTo(3600 * 500, count, 3600), fields);
}

test("bars are asked for every minute; a failure leaves those that are there", async () => {
  const site = testSite({ [ASKED]: reply(300) });
  const { state, follow, reload } = createBarLoader("XAUUSD", "H1");
  const stop = follow(true);
  const shown = () => [state.get().status, state.get().bars.length];
  expect(shown()).toEqual(["loading", 0]);
  await vi.advanceTimersByTimeAsync(0);
  expect(shown()).toEqual(["ready", 300]);

  site.answers[ASKED] = new Response(null, { status: 503 });
  await vi.advanceTimersByTimeAsync(MINUTE);
  expect(shown()).toEqual(["unavailable", 300]);
  site.answers[ASKED] = reply(1);
  reload();
  await vi.advanceTimersByTimeAsync(0);
  expect(shown()).toEqual(["unavailable", 1]);

  stop();
  await vi.advanceTimersByTimeAsync(2 * MINUTE);
  expect(site.timesAsked(ASKED)).toBe(3);
});

test("an answer that comes after the market was left changes nothing", async () => {
  testSite({ [ASKED]: reply(300) });
  const { state, follow } = createBarLoader("XAUUSD", "H1");
  follow(true)();
  await vi.advanceTimersByTimeAsync(MINUTE);
  expect(state.get().status).toBe("loading");
});

test("without the broker's feed there are no bars to ask for", async () => {
  const site = testSite({ [ASKED]: reply(300) });
  const { state, follow } = createBarLoader("XAUUSD", "H1");
  const stop = follow(false);
  await vi.advanceTimersByTimeAsync(0);
  expect(state.get().status).toBe("unavailable");
  expect(site.asked).toEqual([]);
  stop();
});
