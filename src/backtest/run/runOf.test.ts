/*
 * Checks that looks at the same preset share one remembered run, against a test site with a single
 * answer. Each look subscribes for a moment and gives the timeframe before and after the request
 * settles. The looks build on each other through the runs that runOf keeps between calls, so their
 * order matters.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { testSite } from "../../platform/requests/testSite";
import type { BacktestQuery } from "../backtestQuery";
import { runOf } from "./runOf";

const GOLD: BacktestQuery = { source: "mt4", symbol: "XAUUSD", engine: "grid", tier: "balanced" };
const PATH = "GET /api/backtest/results?source=mt4&symbol=XAUUSD&preset=grid-balanced";
const made = (timeframe: string) => ({ ok: true, result: { timeframe } });

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** Looks at a run for a moment, and gives what was there at first and in the end. */
async function look(listMadeUtc?: number) {
  const run = runOf(GOLD, listMadeUtc);
  const leave = run.subscribe(() => {});
  const first = run.get();
  await vi.advanceTimersByTimeAsync(0);
  leave();
  return [first, run.get()].map((each) => (typeof each === "object" ? each?.timeframe : each));
}

test("a run is shown again at once, and asked for again when there is a new list", async () => {
  const { answers, asked } = testSite({ [PATH]: made("H1") });
  expect(await look()).toEqual([undefined, "H1"]);
  // The first look had no list time, so 100 is only noted beside the held run and nothing is
  // asked.
  expect(await look(100)).toEqual(["H1", "H1"]);
  expect(asked).toHaveLength(1);
  answers[PATH] = made("H4");
  // 200 differs from the noted 100, so a new run starts out with H1 until H4 arrives.
  expect(await look(200)).toEqual(["H1", "H4"]);
  expect(await look(200)).toEqual(["H4", "H4"]);
  expect(asked).toHaveLength(2);
});
