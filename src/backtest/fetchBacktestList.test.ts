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
  ["of this morning for an hour", 6, {}, 1],
  ["almost a day old until tomorrow's is made", 23.5, {}, 0.5],
  ["that is just late for a minute", 24, {}, 1 / 60],
  ["that is hours late for an hour", 30, {}, 1],
  ["with gaps for a minute", 6, { isWhole: false }, 1 / 60],
  ["without results for a minute", 6, { rows: [] }, 1 / 60],
  ["that couldn't be refreshed for a minute", 6, { stale: true }, 1 / 60],
  ["without a time for an hour", 0, { generatedAtUtc: 0 }, 1],
])("a list %s holds", (_, ageHours, changes, hours) => {
  vi.useFakeTimers({ now: Date.UTC(2027, 0, 6, 12) });
  const generatedAtUtc = Date.now() / 1000 - ageHours * 3600;
  const list = { rows: [row], isWhole: true, stale: false, generatedAtUtc };
  expect(listLastsMs({ ...list, ...changes }) / 3_600_000).toBe(hours);
  vi.useRealTimers();
});
