import { beforeEach, expect, test } from "vitest";
import { type FeedState, INITIAL_MARKET_STATE } from "../../market/marketState";
import { testDevice } from "../../platform/browser/testServices";
import { NOTICE_FEED_KEY, observeMarketState } from "./marketNotices";
import { NOTICE_LOG_KEY } from "./notices";

beforeEach(() => localStorage.clear());

/** What each sight of the feed, given in seconds since the first, is announced as. */
function announced(...sights: [atSec: number, state: FeedState, source?: string][]) {
  return sights.map(([atSec, state, source = "cpt-mt4"]) => {
    const market = { ...INITIAL_MARKET_STATE, state, source };
    return observeMarketState(market, 1_750_000_000_000 + atSec * 1000)?.type ?? null;
  });
}

test("the first sight and states that say nothing are silent", () => {
  expect(announced([0, "offline"], [1, "connecting"], [2, "ok", "demo"])).toEqual([
    null,
    null,
    null,
  ]);
  expect(JSON.parse(localStorage.getItem(NOTICE_FEED_KEY) ?? "")).toMatchObject({ phase: "down" });
});

test("a short interruption leaves no trace, a long one is announced with its end", () => {
  expect(announced([0, "ok"], [10, "stale"], [180, "ok"], [200, "offline"])).toEqual(
    Array(4).fill(null),
  );
  expect(announced([379, "stale"], [380, "offline"], [381, "offline"], [400, "ok"])).toEqual([
    null,
    "feedDown",
    null,
    "feedBack",
  ]);
});

test("a closing market is announced at once, but not again within five minutes", () => {
  const types = announced(
    [0, "ok"],
    [1, "stale"],
    [2, "market_closed"],
    [60, "ok"],
    [120, "market_closed"],
    [400, "ok"],
  );
  expect(types).toEqual([null, null, "marketClosed", "marketOpen", null, "marketOpen"]);
});

test("the app's own lost connection is no fault of the feed", () => {
  announced([0, "ok"]);
  const market = { ...INITIAL_MARKET_STATE, state: "offline", unreachable: true } as const;
  for (const minute of [1, 5, 9]) {
    expect(observeMarketState(market, 1_750_000_000_000 + minute * 60_000)).toBeNull();
  }
  expect(announced([600, "ok"])).toEqual([null]);
});

test("a change isn't remembered on disk before its notice is there", async () => {
  announced([0, "ok"], [1, "market_closed"]);
  await Promise.resolve();
  const onDisk = await testDevice.read([`ls:${NOTICE_FEED_KEY}`, `ls:${NOTICE_LOG_KEY}`]);
  expect(onDisk.map(([, text]) => text)).toEqual([null, null]);
});

test("a damaged memo counts as none", () => {
  localStorage.setItem(NOTICE_FEED_KEY, '{"phase":"ope');
  expect(announced([0, "market_closed"], [1, "ok"])).toEqual([null, "marketOpen"]);
});
