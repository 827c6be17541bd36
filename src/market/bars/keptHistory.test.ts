/*
 * Checks what survives a round trip through local storage: how many bars, whose bars win, how many
 * series, and what damaged text gives. Storage is emptied before each test, because both the bars
 * and the index of series live there.
 */
import { beforeEach, expect, test } from "vitest";
import { barsUpTo, historyReply } from "../testMarket";
import type { CandleHistory } from "./candleHistory";
import { recallShownHistory, rememberShownHistory } from "./keptHistory";

const LAST = 1_750_000_500;

beforeEach(() => localStorage.clear());

function remember(count: number, last: number, fields: Record<string, unknown> = {}): void {
  rememberShownHistory(historyReply(barsUpTo(last, count), fields) as CandleHistory);
}

test("the newest thousand bars are kept, and as many given back as asked for", () => {
  remember(1200, LAST);
  expect(recallShownHistory("XAUUSD", "M15", 500)).toMatchObject({ requested: 500, returned: 500 });
  const all = recallShownHistory("XAUUSD", "M15", 2000);
  expect(all?.candles).toEqual(barsUpTo(LAST, 1000));
});

test("retained bars never replace newer ones; the broker's always do", () => {
  const retained = { historySource: "retained", stale: true };
  const kept = () => recallShownHistory("XAUUSD", "M15", 500)?.returned;
  remember(3, LAST);
  remember(5, LAST, retained);
  expect(kept()).toBe(3);
  // One bar further, so even retained bars replace the kept ones; at an equal newest time they
  // didn't.
  remember(5, LAST + 900, retained);
  expect(kept()).toBe(5);
  remember(2, LAST);
  expect(kept()).toBe(2);
});

test("the series written longest ago makes room for a seventeenth", () => {
  for (let i = 0; i < 16; i += 1) remember(1, LAST, { symbol: `S${i}` });
  // Writing S0 again moves it to the front of the index, which leaves S1 as the oldest when S16
  // arrives.
  remember(1, LAST, { symbol: "S0" });
  remember(1, LAST, { symbol: "S16" });
  expect(recallShownHistory("S0", "M15", 1)).not.toBeNull();
  expect(recallShownHistory("S1", "M15", 1)).toBeNull();
  // Sixteen series and the index itself.
  expect(localStorage.length).toBe(17);
});

test.each(["{", "{}", '{"bars":[]}', '{"receivedAtUtc":1,"bars":[[1,2,3]]}'])(
  "an unreadable series reads as none: %s",
  (text) => {
    // Written past rememberShownHistory, so the key must match what keyOf builds.
    localStorage.setItem("halvoquin_kline_v1:XAUUSD:M15", text);
    expect(recallShownHistory("XAUUSD", "M15", 500)).toBeNull();
  },
);
