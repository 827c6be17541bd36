import { expect, test } from "vitest";
import type { PriceBar } from "../market/bars/candle";
import { advancePilot, pausePilot } from "./advancePilot";
import type { PilotGuards, PilotRhythm, PilotSession, PilotStopReason } from "./pilotSession";
import { resteerPilot } from "./resteerPilot";
import { type PilotStartInput, startIndexFor } from "./startPilot";
import { startedPilot } from "./testPilot";

const HOUR = 3600;

const NEVER: PilotRhythm = {
  everyBars: 0,
  onRangeExit: false,
  movePct: 0,
  onPositionOpened: false,
  onTradeClosed: false,
  drawdownPct: 0,
  gainPct: 0,
};
const UNGUARDED: PilotGuards = { stopLossPct: 0, takeProfitPct: 0 };

/** Nearly all of the capital is bought at the first bar, and sold 5 % higher. */
const HOLD = {
  baseOrder: 10_000,
  safetyOrder: 10,
  safetyOrderCount: 1,
  priceDeviationPct: 10,
  takeProfitPct: 5,
};
const GRID = { lowerPrice: 1980, upperPrice: 2020, gridCount: 10 };

function barsOf(closes: number[]): PriceBar[] {
  return closes.map((close, i) => {
    const open = closes[i - 1] ?? close;
    const [high, low] = [Math.max(open, close), Math.min(open, close)];
    return { time: (i + 1) * HOUR, open, high, low, close };
  });
}

/** A run that starts at the second bar. */
function start(bars: PriceBar[], changes: Partial<PilotStartInput> = {}): PilotSession {
  return startedPilot("dca", {
    bars,
    startIndex: 0,
    steering: { params: HOLD, bias: "long", exposurePct: 100 },
    rhythm: NEVER,
    guards: UNGUARDED,
    ...changes,
  });
}

test("a run starts at the close before its first bar, with all of its money", () => {
  const session = start(barsOf([2000, 2010]), {
    startIndex: 5.5,
    steering: { params: HOLD, bias: "short", exposurePct: 50 },
    rhythm: { ...NEVER, movePct: Number.NaN },
  });
  expect(session).toMatchObject({
    startBar: 2 * HOUR,
    status: "running",
    live: false,
    steering: { bias: "long" },
    rhythm: { movePct: 0 },
    mark: { bars: 0, equity: 1_000_000, price: 2000 },
    state: { cash: 1_000_000, investmentQuote: 500_000, fills: [] },
    log: [{ kind: "start", time: 2 * HOUR, price: 2000, returnPct: 0, seq: 1 }],
  });
});

test("what can't run doesn't start", () => {
  expect(() => start(barsOf([2000]))).toThrow("pilot_needs_bars");
  const steering = { params: { baseOrder: 1 }, bias: "long", exposurePct: 100 } as const;
  expect(() => start(barsOf([2000, 2000]), { steering })).toThrow("pilot_bad_steering");
});

test("a run begins as far back as its warm-up leaves bars, by settings that it will run with", () => {
  const trend = (slowMa: number) => {
    return { params: { fastMa: 10, slowMa }, bias: "both", exposurePct: 100 } as const;
  };
  expect(startIndexFor("trend", trend(30), 1000, 500)).toBe(500);
  expect(startIndexFor("trend", trend(30), 300, 500)).toBe(33);
  expect(startIndexFor("trend", trend(50.5), 300, 500)).toBe(54);
  expect(startIndexFor("trend", trend(30), 35, 500)).toBe(33);
  expect(startIndexFor("trend", trend(30), 34, 500)).toBeNull();
});

test.each<{
  reason: PilotStopReason;
  closes: number[];
  rhythm?: Partial<PilotRhythm>;
  guards?: Partial<PilotGuards>;
  params?: typeof GRID;
}>([
  { reason: "stopLoss", closes: [1990, 1978], guards: { stopLossPct: 1 } },
  { reason: "takeProfit", closes: [2010, 2022], guards: { takeProfitPct: 1 } },
  { reason: "drawdown", closes: [1990, 1978], rhythm: { drawdownPct: 1 } },
  { reason: "gain", closes: [2010, 2022], rhythm: { gainPct: 1 } },
  { reason: "move", closes: [2010, 2021], rhythm: { onRangeExit: true, movePct: 1 } },
  { reason: "rangeExit", closes: [1985, 1979], rhythm: { onRangeExit: true }, params: GRID },
  { reason: "positionOpened", closes: [], rhythm: { onPositionOpened: true } },
  { reason: "tradeClosed", closes: [2010, 2101], rhythm: { onTradeClosed: true } },
  { reason: "bars", closes: [2010, 2010], rhythm: { everyBars: 3 } },
])("a run stops for $reason at the bar that gives cause", ({ reason, closes, ...settings }) => {
  const bars = barsOf([2000, 2000, ...closes, 2000, 2000]);
  const { params } = settings;
  const session = start(bars, {
    ...(params && { engine: "grid", steering: { params, bias: "long", exposurePct: 100 } }),
    rhythm: { ...NEVER, ...settings.rhythm },
    guards: { ...UNGUARDED, ...settings.guards },
  });
  expect(advancePilot(session, bars)).toBe(closes.length + 1);
  expect(session).toMatchObject({ status: "paused", reason, live: false });
  expect(session.log.at(-1)).toMatchObject({
    kind: "checkpoint",
    reason,
    price: closes.at(-1) ?? 2000,
    returnPct: expect.closeTo(session.lastEquity / 10_000 - 100, 9),
  });
  expect(advancePilot(session, bars)).toBe(0);
});

test("a loss beyond the limit is taken at the close, whatever else the bar brought", () => {
  const bars = barsOf([2000, 2000, 1970]);
  const rhythm = { ...NEVER, drawdownPct: 1, everyBars: 2 };
  const session = start(bars, { rhythm, guards: { stopLossPct: 1, takeProfitPct: 0 } });
  advancePilot(session, bars);
  const { state, lastEquity, reason } = session;
  expect(reason).toBe("stopLoss");
  expect(state).toMatchObject({ lots: [], orders: [], cash: lastEquity });
  expect(state.equity.at(-1)).toEqual([3 * HOUR, lastEquity]);
  expect(state.maxDrawdownPct).toBeCloseTo((1 - lastEquity / 1_000_000) * 100, 9);
});

test("a target that was passed before counts again only when it is crossed again", () => {
  const bars = barsOf([2000, 2000, 1970, 1970, 2030, 2040, 2015, 2030]);
  const rhythm = { ...NEVER, drawdownPct: 1 };
  const session = start(bars, { rhythm, guards: { stopLossPct: 0, takeProfitPct: 1 } });
  expect(advancePilot(session, bars)).toBe(2);
  // A drawdown counts from the last stop.
  resteerPilot(session, { ...session, mode: "keep" }, bars);
  expect(advancePilot(session, bars)).toBe(2);
  resteerPilot(session, { ...session, mode: "keep" }, bars);
  expect(advancePilot(session, bars)).toBe(3);
});

test("a live run that waits records new bars untraded, but holds its loss limit", () => {
  const bars = barsOf([2000, 2000, 1999, 2200, 1970, 1960]);
  const session = start(bars.slice(0, 2), { guards: { stopLossPct: 1, takeProfitPct: 0 } });
  advancePilot(session, bars.slice(0, 2));
  expect(session.live).toBe(true);
  pausePilot(session);
  pausePilot(session, "gap");
  expect(session.log).toMatchObject([{ kind: "start" }, { reason: "manual" }]);

  expect(advancePilot(session, bars, 1)).toBe(4);
  expect(session).toMatchObject({
    status: "paused",
    reason: "stopLoss",
    idleBars: 4,
    mark: { bars: 1 },
  });
  expect(session.log).toHaveLength(3);
  expect(session.state).toMatchObject({ lots: [], tradeCount: 1, trades: [{ exit: 1970 }] });
  expect(session.state.equity).toHaveLength(5);
});

test("the log keeps the newest 100 entries and counts on", () => {
  const session = start(barsOf([2000, 2000]));
  for (let i = 0; i < 50; i += 1) {
    pausePilot(session);
    resteerPilot(session, { ...session, mode: "keep" }, []);
  }
  expect(session.log).toHaveLength(100);
  expect(session.log[0]).toMatchObject({ kind: "checkpoint", seq: 2 });
  expect(session.log.at(-1)).toMatchObject({ kind: "resume", changes: [], seq: 101 });
});
