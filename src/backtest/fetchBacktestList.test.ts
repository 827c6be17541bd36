import { expect, test, vi } from "vitest";
import { testSite } from "../platform/requests/testSite";
import { fetchBacktestList, listLastsMs, parseSummaryReply } from "./fetchBacktestList";
import { rowOf } from "./testRows";

const PATH = "GET /api/backtest/results?source=mt4";
const row = rowOf("grid-balanced", "XAUUSD", { totalReturnPct: 4 });

test("a reply is read as far as it makes sense", () => {
  const list = parseSummaryReply({
    ok: true,
    rows: [
      { ...row, metrics: { totalReturnPct: 4, sharpe: "high" } },
      { ...row, symbol: 7 },
    ],
    generatedAtUtc: "1750248000",
    stale: "false",
    spreads: { XAUUSD: { spread: 0.3 }, EURUSD: { spread: 0 }, USDJPY: "wide" },
  });
  expect(list).toEqual({
    rows: [row],
    isWhole: true,
    generatedAtUtc: 1_750_248_000,
    stale: true,
    sample: false,
    framework: null,
    spreads: { XAUUSD: { spread: 0.3 } },
  });
});

test("a list counts by its status and its mark, and is whole with the figures of all its rows", async () => {
  const { answers } = testSite({
    [PATH]: Response.json({ ok: true, rows: [row] }, { status: 201 }),
  });
  expect(await fetchBacktestList("mt4")).toBeNull();
  answers[PATH] = { ok: false, rows: [row] };
  expect(await fetchBacktestList("mt4")).toBeNull();
  answers[PATH] = { ok: true, rows: [row, { symbol: "EURUSD", preset: "grid-balanced" }] };
  expect(await fetchBacktestList("mt4")).toMatchObject({ rows: [row], isWhole: false });
  const later = [
    { ...row, engine: "a later one" },
    { ...row, symbol: "a later one" },
  ];
  answers[PATH] = { ok: true, rows: [row, ...later] };
  expect(await fetchBacktestList("mt4")).toMatchObject({ rows: [row], isWhole: true });
});

test.each([
  ["of this morning until tomorrow's is made", 6, true, 18],
  ["almost a day old until then", 23.5, true, 0.5],
  ["that is just late for a minute", 24, true, 1 / 60],
  ["that is hours late for an hour", 30, true, 1],
  ["with gaps for a minute", 6, false, 1 / 60],
])("a list %s holds", (_, ageHours, isWhole, hours) => {
  vi.useFakeTimers({ now: Date.UTC(2027, 0, 6, 12) });
  const generatedAtUtc = Date.now() / 1000 - ageHours * 3600;
  expect(listLastsMs({ generatedAtUtc, isWhole }) / 3_600_000).toBe(hours);
  vi.useRealTimers();
});
