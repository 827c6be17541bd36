import { expect, test } from "vitest";
import { testSite } from "../platform/testSite";
import { fetchBacktestList, parseSummaryReply } from "./fetchBacktestList";
import { rowOf } from "./testRows";
import { askOnce } from "./useBacktestRows";

const PATH = "GET /api/backtest/results?source=mt4";
const row = rowOf("grid-balanced", "XAUUSD", { totalReturnPct: 4 });

test("a reply is read as far as it makes sense", () => {
  const list = parseSummaryReply({
    ok: true,
    rows: [{ ...row, metrics: { totalReturnPct: 4, sharpe: "high" } }, { symbol: "XAUUSD" }, null],
    generatedAtUtc: "1750248000",
    stale: "false",
    spreads: { XAUUSD: { spread: 0.3 }, EURUSD: { spread: 0 }, USDJPY: "wide" },
  });
  expect(list).toEqual({
    rows: [row],
    generatedAtUtc: 1_750_248_000,
    stale: true,
    sample: false,
    framework: null,
    spreads: { XAUUSD: { spread: 0.3 } },
  });
});

test("a list counts by its status, its mark and, where asked, all of its rows", async () => {
  const { answers } = testSite({
    [PATH]: Response.json({ ok: true, rows: [row] }, { status: 201 }),
  });
  expect((await fetchBacktestList("mt4"))?.rows).toEqual([row]);
  expect(await fetchBacktestList("mt4", { onlyStatus200: true })).toBeNull();
  answers[PATH] = { ok: true, rows: [row, {}] };
  expect((await fetchBacktestList("mt4"))?.rows).toEqual([row]);
  expect(await fetchBacktestList("mt4", { onlyWhole: true })).toBeNull();
  answers[PATH] = { ok: true, rows: [row, { ...row, engine: "a later one" }] };
  expect((await fetchBacktestList("mt4", { onlyWhole: true }))?.rows).toEqual([row]);
  answers[PATH] = { ok: false, rows: [row] };
  expect(await fetchBacktestList("mt4")).toBeNull();
});

test("the readouts share one request; after a failure the next one asks again", async () => {
  const { answers, asked } = testSite({});
  expect(await Promise.all([askOnce("mt4"), askOnce("mt4")])).toEqual([null, null]);
  answers[PATH] = { ok: true, rows: [] };
  expect(await askOnce("mt4")).toMatchObject({ rows: [] });
  await askOnce("mt4");
  expect(asked).toHaveLength(2);
});
