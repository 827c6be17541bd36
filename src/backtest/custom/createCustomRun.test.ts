import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { textsIn } from "../../messages/testTexts";
import { refusal, testSite } from "../../platform/requests/testSite";
import { LEFT_RUN_KEY } from "../../platform/stores/ownerRecords";
import type { CustomRequest } from "./checkCustomRequest";
import { createCustomRun } from "./createCustomRun";
import { customRunText } from "./customRunText";

beforeEach(() => {
  vi.useFakeTimers();
});

afterEach(() => {
  vi.useRealTimers();
  localStorage.clear();
});

const request: CustomRequest = {
  symbol: "XAUUSD",
  engine: "grid",
  params: { bandPct: 4, gridCount: 40, investment: 1000 },
  source: "dukascopy",
  timeframe: "H1",
  days: 365,
};
const START = "POST /api/backtest/custom";
const POLL = "GET /api/backtest/custom/bt%2F1";
const job = (fields: object) => ({ ok: true, job: { id: "bt/1", ...fields } });

const t = textsIn("en");
const textOf = (run: ReturnType<typeof createCustomRun>) => customRunText(t, run.state.get());

test("a run is followed from the queue to its result", async () => {
  const site = testSite({ [START]: job({ status: "queued", position: 3 }) });
  const run = createCustomRun("grid");
  run.start(request);
  expect(textOf(run)).toBe("Waiting in the queue…");
  await vi.advanceTimersByTimeAsync(0);
  expect(textOf(run)).toBe("Waiting in the queue, number 3…");
  expect(site.asked[0]?.body).toEqual(request);
  run.start({ ...request, symbol: "EURUSD" });
  expect(site.timesAsked(START)).toBe(1);

  site.answers[POLL] = job({ status: "running" });
  await vi.advanceTimersByTimeAsync(2499);
  expect(site.timesAsked(POLL)).toBe(0);
  await vi.advanceTimersByTimeAsync(1);
  expect(textOf(run)).toBe("Running the backtest…");

  site.answers[POLL] = job({ status: "done", result: { clock: "utc", trades: "none" } });
  await vi.advanceTimersByTimeAsync(1500);
  expect(run.state.get()).toMatchObject({
    status: "done",
    result: { symbol: "XAUUSD", engine: "grid", trades: [], equity: [] },
  });
});

const failed = (error?: object) => job({ status: "failed", error });

test.each([
  [undefined, /unavailable right now/],
  [{ ok: false, error: "rate_limited" }, /many backtests in a short time/],
  [Response.json({ ok: false, error: "queue_full" }, { status: 503 }), /server is busy/],
  [failed(), /unavailable right now/],
  [failed({ code: "invalid_params", message: "x" }), "These settings were refused (x)"],
  [failed({ code: "not_enough_bars", message: "x" }), /Dukascopy prices\.$/],
])("the answer %j ends a run with its reason", async (answer, text) => {
  testSite({ [START]: answer });
  const run = createCustomRun("grid");
  run.start(request);
  await vi.advanceTimersByTimeAsync(0);
  expect(textOf(run)).toMatch(text);
});

test("a run that waits for more than 20 minutes is given up, but not one that is done by then", async () => {
  const site = testSite({ [START]: job({ status: "queued" }), [POLL]: job({ status: "queued" }) });
  const run = createCustomRun("grid");
  run.start(request);
  await vi.advanceTimersByTimeAsync(1_200_000);
  expect(run.state.get().status).toBe("queued");
  await vi.advanceTimersByTimeAsync(2500);
  expect(textOf(run)).toMatch(/server is busy/);

  run.start(request);
  await vi.advanceTimersByTimeAsync(0);
  vi.setSystemTime(Date.now() + 3_600_000);
  site.answers[POLL] = job({ status: "done", result: {} });
  await vi.advanceTimersByTimeAsync(2500);
  expect(run.state.get().status).toBe("done");
});

test("a run that was left is found again by its id, on its engine's panel", async () => {
  const site = testSite({ [START]: job({ status: "queued" }), [POLL]: job({ status: "running" }) });
  const left = createCustomRun("grid");
  const close = left.follow();
  left.start(request);
  // The panel is closed before the site answers, and opened again.
  close();
  const reopened = createCustomRun("grid");
  expect(reopened.found).toEqual(request);
  const closeAgain = reopened.follow();
  await vi.advanceTimersByTimeAsync(2500);
  expect(textOf(reopened)).toBe("Running the backtest…");
  closeAgain();
  await vi.advanceTimersByTimeAsync(10_000);
  expect(site.requests()).toEqual([START, POLL]);

  const other = createCustomRun("breakout");
  expect(other.state.get().status).toBe("idle");
  site.answers[START] = job({ status: "queued", id: "bt/2" });
  other.start({ ...request, engine: "breakout" });
  await vi.advanceTimersByTimeAsync(0);
  const found = createCustomRun("grid");
  expect(found.found).toEqual(request);
  const stop = found.follow();
  await vi.advanceTimersByTimeAsync(0);
  expect(textOf(found)).toBe("Running the backtest…");
  site.answers[POLL] = job({ status: "done", result: {} });
  await vi.advanceTimersByTimeAsync(1500);
  expect(found.state.get().status).toBe("done");
  stop();
  expect(createCustomRun("grid").state.get().status).toBe("idle");
  expect(createCustomRun("breakout").found).toMatchObject({ engine: "breakout" });
});

test("a run outlives a lost answer, but not the site's memory", async () => {
  const site = testSite({ [START]: job({ status: "running" }) });
  const run = createCustomRun("grid");
  run.start(request);
  await vi.advanceTimersByTimeAsync(1500);
  expect(site.timesAsked(POLL)).toBe(1);
  expect(textOf(run)).toBe("Running the backtest…");
  await vi.advanceTimersByTimeAsync(5000);
  expect(textOf(run)).toMatch(/unavailable right now/);
  site.answers[POLL] = job({ status: "running" });
  run.start({ ...request });
  expect(textOf(run)).toBe("Waiting in the queue…");
  await vi.advanceTimersByTimeAsync(0);
  expect(textOf(run)).toBe("Running the backtest…");
  expect(site.timesAsked(START)).toBe(1);
  site.answers[POLL] = refusal(429, "rate_limited");
  await vi.advanceTimersByTimeAsync(10_000);
  site.answers[POLL] = job({ status: "running" });
  await vi.advanceTimersByTimeAsync(15_000);
  expect(textOf(run)).toBe("Running the backtest…");

  const found = createCustomRun("grid");
  site.answers[POLL] = { ok: false, error: "not_found" };
  found.follow();
  await vi.advanceTimersByTimeAsync(0);
  expect(found.state.get().status).toBe("idle");
  expect(createCustomRun("grid").found).toBeNull();
  expect(localStorage).toHaveLength(0);
});

test("a run that an earlier version has stored is found, too", () => {
  localStorage.setItem(LEFT_RUN_KEY, JSON.stringify({ id: "bt/1", began: Date.now(), request }));
  expect(createCustomRun("grid").found).toEqual(request);
});
