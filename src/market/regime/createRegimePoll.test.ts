import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { setForeground } from "../../platform/browser/testServices";
import { testSite } from "../../platform/requests/testSite";
import { createRegimePoll } from "./createRegimePoll";
import { regimeOf } from "./useSymbolRegime";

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

/** What a page knows of each symbol. */
function follow(answers = {}) {
  const site = testSite(answers);
  const { state, start } = createRegimePoll();
  return { ...site, stop: start(), of: (symbol: string) => regimeOf(state.get(), symbol) };
}

test("a failure is followed up after a minute or at the return, a success after five", async () => {
  const { answers, asked, of, stop } = follow();
  expect(of("XAUUSD").status).toBe("loading");
  await after(59_000);
  expect([of("XAUUSD").status, asked.length]).toEqual(["unavailable", 1]);

  answers[URL] = { ok: true, symbols: [READING] };
  await after(1000);
  expect(of("XAUUSD")).toEqual({ status: "ready", entry: READING, failed: false });
  answers[URL] = { ok: false, error: "mt4_history_unavailable" };
  await after(299_000);
  expect(asked).toHaveLength(2);
  await after(1000);
  expect(of("XAUUSD")).toEqual({ status: "ready", entry: READING, failed: true });
  setForeground(false);
  setForeground(true);
  expect(asked).toHaveLength(4);

  stop();
  await after(600_000);
  expect(asked).toHaveLength(4);
  expect(of("XAUUSD").status).toBe("ready");
});

test("malformed parts of a reading are none, and without its regime it is no reading", async () => {
  const symbols = [
    {
      ...READING,
      metrics: { ...METRICS, atrPct: "0.2" },
      fit: { grid: 90, dca: "81" },
      best: "hold",
    },
    { ...READING, symbol: "EURUSD", status: "insufficient" },
    { ...READING, symbol: "USDJPY", regime: "sideways" },
    null,
  ];
  const { of } = follow({ [URL]: { ok: true, symbols } });
  await after(0);
  expect(of("XAUUSD")).toMatchObject({
    entry: { regime: "ranging", metrics: null, fit: { grid: 90 }, best: null },
  });
  expect([of("EURUSD").status, of("USDJPY").status]).toEqual(["unavailable", "unavailable"]);
});
