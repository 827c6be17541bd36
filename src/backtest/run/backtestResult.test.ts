import { expect, test } from "vitest";
import { testSite } from "../../platform/requests/testSite";
import { readBacktestResult } from "./backtestResult";
import { fetchBacktestResult } from "./fetchBacktestResult";

const query = { source: "mt4", symbol: "XAUUSD", engine: "grid", tier: "balanced" } as const;

test("a run without most of its fields still reads as one", () => {
  const result = readBacktestResult(
    {
      clock: "broker",
      equity: [[100, 0], [200, null], [1e20, 1], "x"],
      trades: [{ side: "short", opened: 1e20, closed: null, entry: 4300 }, 7],
    },
    query,
  );
  expect(result).toMatchObject({
    symbol: "XAUUSD",
    engine: "grid",
    clock: "broker",
    period: { days: null },
    metrics: { totalReturnPct: null },
    equity: [[100, 0]],
    drawdown: [],
    trades: [{ side: "short", stillOpen: true, opened: null, entry: 4300, exit: null }],
  });
});

test("a missing run is told from a failure", async () => {
  const path = "GET /api/backtest/results?source=mt4&symbol=XAUUSD&preset=grid-balanced";
  const { answers } = testSite({
    [path]: Response.json({ ok: true, result: {} }, { status: 404 }),
  });
  expect(await fetchBacktestResult(query)).toBe("missing");
  answers[path] = { ok: false };
  expect(await fetchBacktestResult(query)).toBeNull();
  answers[path] = { ok: true, result: { symbol: "XAUUSD" } };
  expect(await fetchBacktestResult(query)).toMatchObject({ symbol: "XAUUSD", trades: [] });
});
