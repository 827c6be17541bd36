import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { testSite } from "../platform/testSite";
import { createRegimePoll, regimeOf } from "./useSymbolRegime";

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

test("a failure is followed up after a minute, a success after five", async () => {
  const { answers, asked } = testSite({});
  const { readings, start } = createRegimePoll();
  const gold = () => regimeOf(readings.get(), "XAUUSD");
  expect(gold().status).toBe("loading");
  const stop = start();
  await vi.advanceTimersByTimeAsync(59_000);
  expect([gold().status, asked.length]).toEqual(["unavailable", 1]);

  answers[URL] = { ok: true, symbols: [READING] };
  await vi.advanceTimersByTimeAsync(1000);
  expect(gold()).toEqual({ status: "ready", entry: READING, failed: false });
  answers[URL] = { ok: false, error: "mt4_history_unavailable" };
  await vi.advanceTimersByTimeAsync(299_000);
  expect(asked).toHaveLength(2);
  await vi.advanceTimersByTimeAsync(1000);
  expect(gold()).toEqual({ status: "ready", entry: READING, failed: true });

  stop();
  await vi.advanceTimersByTimeAsync(600_000);
  expect(asked).toHaveLength(3);
  expect(gold().status).toBe("ready");
});

test("a symbol without a whole reading has none", async () => {
  const symbols = [
    { ...READING, metrics: undefined },
    { ...READING, symbol: "EURUSD", status: "insufficient" },
    null,
    { ...READING, symbol: "USOIL" },
  ];
  testSite({ [URL]: { ok: true, symbols } });
  const { readings, start } = createRegimePoll();
  const stop = start();
  await vi.advanceTimersByTimeAsync(0);
  const statuses = ["XAUUSD", "EURUSD", "USOIL"].map(
    (name) => regimeOf(readings.get(), name).status,
  );
  expect(statuses).toEqual(["unavailable", "unavailable", "ready"]);
  stop();
});
