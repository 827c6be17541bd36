/*
 * Runs the poll against a stubbed site under fake timers, with the two pause rules that pages pass
 * to it, and reads its state through those pages' own helpers. The number of requests in `asked`
 * shows when the poll asked again and when it stopped.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { testSite } from "../platform/testSite";
import { createRegimePoll } from "./createRegimePoll";
import { untilNoHistory, viewOf } from "./useLiveRegimes";
import { regimeOf, soonerAfterFailure } from "./useSymbolRegime";

const after = (ms: number) => vi.advanceTimersByTimeAsync(ms);
const URL = "GET /api/market/regime";

const METRICS = {
  bars: 500,
  lookback: 120,
  netMovePct: 0.4,
  efficiency: 0.1,
  atrPct: 0.2,
  volatilityRank: 0.5,
  atrVsMedian: 1,
  breakout: null,
  breakoutAtr: null,
};

const READING = {
  symbol: "XAUUSD",
  status: "ok",
  stale: false,
  computedAtUtc: 1_750_248_000,
  regime: "ranging",
  metrics: METRICS,
  fit: { grid: 90, dca: 81, trend: 0, breakout: 0 },
  best: "grid",
  lastBarTime: 1_750_258_800,
};

beforeEach(() => {
  vi.useFakeTimers();
});

afterEach(() => {
  vi.useRealTimers();
});

/** What a page knows of each symbol, while the site is asked as `pauseAfter` says. */
function follow(pauseAfter: Parameters<typeof createRegimePoll>[0], answers = {}) {
  // Tests change `answers` while the poll runs, and the next request gets what stands there by
  // then.
  const site = testSite(answers);
  const { state, start } = createRegimePoll(pauseAfter);
  // `start()` is called here, so polling is under way before a test looks at anything.
  return { ...site, stop: start(), of: (symbol: string) => regimeOf(state.get(), symbol), state };
}

test("a failure is followed up after a minute, a success after five", async () => {
  const { answers, asked, of, stop } = follow(soonerAfterFailure);
  expect(of("XAUUSD").status).toBe("loading");
  await after(59_000);
  expect([of("XAUUSD").status, asked.length]).toEqual(["unavailable", 1]);

  // The first request failed at 0 s, so the second comes at 60 s; as it succeeds, the third is due
  // at 360 s.
  answers[URL] = { ok: true, symbols: [READING] };
  await after(1000);
  expect(of("XAUUSD")).toEqual({ status: "ready", entry: READING, failed: false });
  answers[URL] = { ok: false, error: "mt4_history_unavailable" };
  await after(299_000);
  expect(asked).toHaveLength(2);
  await after(1000);
  // The failure leaves the earlier reading in place and turns on `failed` beside it.
  expect(of("XAUUSD")).toEqual({ status: "ready", entry: READING, failed: true });

  stop();
  // Ten minutes would be time enough for ten more requests at the pace that follows a failure, so
  // an unchanged count proves the stop.
  await after(600_000);
  expect(asked).toHaveLength(3);
  expect(of("XAUUSD").status).toBe("ready");
});

test("the markets page asks no more during a visit once there is no history", async () => {
  const { answers, asked, state } = follow(untilNoHistory);
  expect(viewOf(state.get(), "XAUUSD").status).toBe("loading");
  await after(0);
  expect(viewOf(state.get(), "XAUUSD").status).toBe("unavailable");
  answers[URL] = { ok: true, symbols: [READING] };
  await after(300_000);
  answers[URL] = Response.json({ error: "mt4_history_unavailable" }, { status: 503 });
  await after(3_600_000);
  // The first request fails without ending the poll, the second brings the reading, and the third
  // is refused for want of history. A further hour adds none, and the reading stays on view.
  expect(asked).toHaveLength(3);
  expect(viewOf(state.get(), "XAUUSD")).toMatchObject({ status: "ok", regime: "ranging" });
});

test("malformed parts of a reading are none, and without its regime it is no reading", async () => {
  // The first row has a text for a number, a fit without three of its scores and an unknown
  // `best`: each becomes null while the regime survives. The next two lack a usable status or
  // regime, and the null row must not spoil the others.
  const symbols = [
    { ...READING, metrics: { ...METRICS, atrPct: "0.2" }, fit: { grid: 90 }, best: "hold" },
    { ...READING, symbol: "EURUSD", status: "insufficient" },
    { ...READING, symbol: "USDJPY", regime: "sideways" },
    null,
  ];
  const { state, of } = follow(untilNoHistory, { [URL]: { ok: true, symbols } });
  await after(0);
  expect(viewOf(state.get(), "XAUUSD")).toMatchObject({
    status: "ok",
    regime: "ranging",
    metrics: null,
    fit: null,
    best: null,
  });
  expect([of("EURUSD").status, of("USDJPY").status]).toEqual(["unavailable", "unavailable"]);
});
