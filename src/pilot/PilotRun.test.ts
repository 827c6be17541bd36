import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { setForeground, testDevice } from "../platform/browser/testServices";
import { PilotRun, readPilotSession, TICK_MS } from "./PilotRun";
import { DEFAULT_RHYTHM, type PilotRhythm, type PilotSession } from "./pilotSession";
import { PILOT_BARS, pilotInput } from "./testPilot";

const KEY = "halvoquin_pilot_v1:grid";

beforeEach(() => {
  localStorage.clear();
  vi.useFakeTimers();
});
afterEach(() => {
  close();
  vi.useRealTimers();
});

let close = () => {};

/** A page with a grid run that has just been started, and stops for nothing but what is given. */
function startedRun(rhythm: Partial<PilotRhythm> = {}): PilotRun {
  const run = new PilotRun("grid");
  close = run.open();
  const quiet = { ...DEFAULT_RHYTHM, everyBars: 0, onRangeExit: false, drawdownPct: 0 };
  run.start(pilotInput("grid", { rhythm: { ...quiet, ...rhythm } }));
  return run;
}

const shown = (run: PilotRun) => run.session.get() as PilotSession;

/** How many bars each tick trades. */
function fly(run: PilotRun, ticks: number, speed: number, bars = PILOT_BARS): number[] {
  return Array.from({ length: ticks }, () => {
    const before = shown(run).mark.bars;
    vi.advanceTimersByTime(TICK_MS);
    run.tick(bars, speed);
    return shown(run).mark.bars - before;
  });
}

test("a replay goes at its speed, and a new speed keeps what was begun", () => {
  const run = startedRun();
  expect(fly(run, 5, 4)).toEqual([0, 1, 1, 1, 1]);
  expect(fly(run, 4, 1)).toEqual([0, 0, 0, 0]);
  expect(fly(run, 2, 12)).toEqual([3, 2]);
});

test("a run that has caught up takes new bars at once, whatever its speed", () => {
  const run = startedRun();
  run.skipToCheckpoint(PILOT_BARS.slice(0, 500));
  expect(shown(run).live).toBe(true);
  expect(fly(run, 2, 1, PILOT_BARS.slice(0, 503))).toEqual([3, 0]);
});

test("a run is stored when something happens to it, and every few seconds on its way", () => {
  const run = startedRun({ everyBars: 30 });
  const storedBars = () => readPilotSession("grid")?.mark.bars;
  fly(run, 25, 1);
  expect(storedBars()).toBe(0);
  fly(run, 5, 1);
  expect(storedBars()).toBe(6);
  fly(run, 3, 40);
  expect(readPilotSession("grid")).toEqual(shown(run));
  expect(shown(run)).toMatchObject({ status: "paused", reason: "bars" });
});

test("a run is on the disk as soon as the app or its page is left", async () => {
  const barsOnDisk = async () => {
    await vi.advanceTimersByTimeAsync(0);
    const [entry] = await testDevice.read([`ls:${KEY}`]);
    return JSON.parse(entry?.[1] ?? "").mark.bars;
  };
  const run = startedRun();
  fly(run, 5, 4);
  setForeground(false);
  setForeground(true);
  expect(await barsOnDisk()).toBe(4);
  fly(run, 5, 4);
  close();
  expect(await barsOnDisk()).toBe(8);
});

test("a page that opens as another closes, as in a restart, takes over what that one stored", () => {
  const run = startedRun();
  fly(run, 5, 4);
  const next = new PilotRun("grid");
  close();
  close = next.open();
  expect(shown(next)).toEqual(shown(run));
  next.pause();
  expect(readPilotSession("grid")?.status).toBe("paused");
});

test("only ending a run removes it", () => {
  const run = startedRun();
  const text = localStorage.getItem(KEY) ?? "";
  localStorage.clear();
  const closeEmpty = new PilotRun("grid").open();
  // The device answers only now.
  localStorage.setItem(KEY, text);
  closeEmpty();
  expect(localStorage.getItem(KEY)).toBe(text);
  run.end();
  expect(run.session.get()).toBeNull();
  expect(localStorage.getItem(KEY)).toBeNull();
});

test("data that was cleared while the page is open stays cleared", () => {
  const run = startedRun();
  localStorage.clear();
  fly(run, 50, 4);
  close();
  expect(localStorage.getItem(KEY)).toBeNull();
});

test("bars missing since the last visit stop the run once", () => {
  const run = startedRun();
  const bars = PILOT_BARS.slice(200);
  fly(run, 1, 40, bars);
  expect(shown(run)).toMatchObject({ status: "paused", reason: "gap" });
  run.resume({ ...shown(run), mode: "keep" }, bars);
  expect(fly(run, 2, 40, bars)).toEqual([8, 8]);
});

test("a steering that can't run changes nothing", () => {
  const run = startedRun();
  run.pause();
  const before = run.session.get();
  const { steering, ...rest } = shown(run);
  const params = { ...steering.params, lowerPrice: 0 };
  run.resume({ ...rest, steering: { ...steering, params }, mode: "flat" }, PILOT_BARS);
  expect(run.session.get()).toBe(before);
});

test("a damaged run counts as none, and another engine's too", () => {
  const run = startedRun({ everyBars: 30 });
  run.skipToCheckpoint(PILOT_BARS);
  run.resume({ ...shown(run), mode: "keep", entry: undefined }, PILOT_BARS);
  run.skipToCheckpoint(PILOT_BARS);
  const whole = shown(run);
  expect(readPilotSession("grid")).toEqual(whole);

  const { gridCount, ...params } = whole.steering.params;
  const damages: object[] = [
    { v: 2 },
    { engine: "dca" },
    { symbol: "GOLD" },
    { state: { ...whole.state, engine: "dca" } },
    { state: { ...whole.state, lots: [{}] } },
    { state: { ...whole.state, lots: whole.state.lots.map((lot) => ({ ...lot, opened: 1e300 })) } },
    { barSeconds: 1e300 },
    { state: { ...whole.state, pending: [null] } },
    { state: { ...whole.state, memory: { levels: [null] } } },
    { steering: { ...whole.steering, params } },
    { steering: { ...whole.steering, bias: "up" } },
    { rhythm: null },
    { guards: { takeProfitPct: 0 } },
    { mark: {} },
    { log: null },
  ];
  for (const damage of damages) {
    localStorage.setItem(KEY, JSON.stringify({ ...whole, ...damage }));
    expect(new PilotRun("grid").session.get(), JSON.stringify(damage)).toBeNull();
  }
  localStorage.setItem(KEY, JSON.stringify({ ...whole, log: [{}, ...whole.log] }));
  expect(readPilotSession("grid")).toEqual(whole);
});
