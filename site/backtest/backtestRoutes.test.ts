import { Hono } from "hono";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { fetchBacktestList } from "../../src/backtest/fetchBacktestList";
import { fetchBacktestResult } from "../../src/backtest/run/fetchBacktestResult";
import { CANONICAL_SYMBOLS } from "../../src/market/symbols";
import { createSite, type Site } from "../site";
import { backtestRoutes } from "./backtestRoutes";

let site: Site;

beforeEach(() => {
  vi.useFakeTimers({ toFake: ["Date"], now: new Date("2026-03-11T15:07:31Z") });
  site = createSite();
  site.scenario.backtests.missing = CANONICAL_SYMBOLS.filter((symbol) => symbol !== "USOIL");
  const api = new Hono().route("/api/backtest", backtestRoutes(site));
  vi.stubGlobal("fetch", (path: string, init: RequestInit) => api.request(path, init));
});

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const trend = { source: "mt4", symbol: "USOIL", engine: "trend", tier: "balanced" } as const;

test("the list and a single run tell the same, and the run adds up", async () => {
  const list = await fetchBacktestList("mt4");
  expect(list?.rows).toHaveLength(12);
  const row = list?.rows.find(({ preset }) => preset === "trend-balanced");
  const run = await fetchBacktestResult(trend);
  if (!row || !run || run === "missing") throw new Error("no run");
  expect(run.metrics).toEqual(row.metrics);
  expect(run.equity.at(-1)).toEqual([run.period.lastBar, run.metrics.totalReturnPct]);
  const lowest = Math.min(...run.drawdown.map(([, pct]) => pct));
  expect(lowest).toBeCloseTo(-(run.metrics.maxDrawdownPct ?? 0));
  expect(run.trades).toHaveLength(50);
});

test("a run that the site doesn't have is missing, not a failure", async () => {
  expect(await fetchBacktestResult({ ...trend, symbol: "XAUUSD" })).toBe("missing");
});
