/*
 * Drives one chart's history reader on a faked clock, against a site whose answers the tests swap
 * between two refreshes. A test opens a reader, moves time forward so that a request settles, then
 * compares the store's state with the bars it should still show. Bars left in local storage link
 * one reader to the next, which is what the test of the device's copy relies on. A test closes its
 * reader at the end, since the refreshes would otherwise go on.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { SILENCE, testSite } from "../../platform/requests/testSite";
import { barsUpTo, historyReply } from "../testMarket";
import { createHistoryReader } from "./createHistoryReader";
import { recallShownHistory } from "./keptHistory";

/**
 * The parameters stand in the order in which fetchHistory adds them to its query.
 */
const URL = "GET /api/market/history?symbol=XAUUSD&tf=M15&count=500&fallback=1";
const LAST = 1_750_000_500;
/**
 * The async variant also lets promises settle between timers, so `after(0)` is enough for a
 * prepared answer to reach the state.
 */
const after = (ms: number) => vi.advanceTimersByTimeAsync(ms);

beforeEach(() => {
  vi.useFakeTimers();
  // Bars kept by an earlier test would turn the "error" expected further down into "loaded".
  localStorage.clear();
});

afterEach(() => {
  vi.useRealTimers();
});

function open(answer: unknown) {
  const site = testSite({ [URL]: answer });
  const reader = createHistoryReader("XAUUSD", "M15");
  return { ...site, ...reader, close: reader.start(500) };
}

test("a failed refresh keeps the bars on the screen, without the forming one", async () => {
  const candles = barsUpTo(LAST, 3);
  const forming = { ...candles[0], time: LAST + 900, basis: "bid", subBars: 0 };
  const reply = historyReply(candles, { brokerNow: LAST + 1000, forming });
  const { answers, state, close } = open(reply);
  expect(state.get().status).toBe("loading");
  await after(0);
  expect(state.get()).toMatchObject({ status: "loaded", failedRefresh: false });
  expect(state.get().history?.forming).toEqual(forming);

  // The next try starts 10 s after the first answer and gives up 18 s later, the reader's own two
  // limits.
  answers[URL] = SILENCE;
  await after(10_000);
  expect(state.get().refreshing).toBe(true);
  await after(18_000);
  expect(state.get()).toMatchObject({
    status: "loaded",
    refreshing: false,
    failedRefresh: true,
    history: { candles, forming: null },
  });

  answers[URL] = reply;
  await after(10_000);
  expect(state.get().failedRefresh).toBe(false);
  close();
});

test("bars stay on the screen while more of them are asked for", async () => {
  const { answers, state, start, close } = open(historyReply(barsUpTo(LAST, 3)));
  await after(0);
  close();
  answers[URL.replace("500", "1000")] = historyReply(barsUpTo(LAST, 5), { requested: 1000 });
  const closeMore = start(1000);
  // Checked before any await: starting again keeps the three bars and marks them as refreshing,
  // not "loading".
  expect(state.get()).toMatchObject({ refreshing: true, history: { returned: 3 } });
  await after(0);
  expect(state.get()).toMatchObject({ refreshing: false, history: { returned: 5 } });
  closeMore();
});

test("retained bars replace those on the screen only when they reach as far", async () => {
  const retained = { historySource: "retained", stale: true };
  const { answers, state, close } = open(historyReply(barsUpTo(LAST, 3)));
  await after(0);
  // The newest bar is now 900 s older than the one shown, so the held bars win and the refresh
  // counts as failed.
  answers[URL] = historyReply(barsUpTo(LAST - 900, 3), retained);
  await after(10_000);
  expect(state.get()).toMatchObject({ failedRefresh: true, history: { historySource: "broker" } });
  // Reaching the same newest time is enough, even with two bars instead of three.
  answers[URL] = historyReply(barsUpTo(LAST, 2), retained);
  await after(10_000);
  expect(state.get()).toMatchObject({ failedRefresh: false, history: { returned: 2 } });
  // An empty answer that isn't "retained" counts as a success, so it clears the chart.
  answers[URL] = historyReply([], { receivedAtUtc: null });
  await after(10_000);
  expect(state.get().status).toBe("empty");
  close();
});

test("without an answer the chart shows what the device keeps", async () => {
  const first = open(historyReply(barsUpTo(LAST, 3)));
  await after(0);
  first.close();
  const second = open(undefined);
  await after(0);
  expect(second.state.get()).toMatchObject({
    status: "loaded",
    failedRefresh: true,
    history: { returned: 3, stale: true, reason: "kept_on_device" },
  });
  second.close();
  // The timeframe is part of the storage key, so M15 bars don't serve an H1 chart.
  expect(recallShownHistory("XAUUSD", "H1", 500)).toBeNull();
});

test("a closed chart asks no more, and refetch asks at once", async () => {
  const { answers, asked, state, refetch, close } = open(undefined);
  await after(0);
  answers[URL] = SILENCE;
  await after(10_000);
  // The second try is still waiting; with no bars held it leaves "error" standing, and only
  // refetch goes back to "loading".
  expect([state.get().status, asked.length]).toEqual(["error", 2]);
  refetch();
  expect([state.get().status, asked.length]).toEqual(["loading", 3]);
  close();
  await after(60_000);
  expect(asked).toHaveLength(3);
});
