/*
 * Runs grid, DCA, trend and breakout simulations bar by bar and compares the resulting orders,
 * fills, lots and memory with expected figures. Small helpers create a state and turn plain prices
 * into bars, so a test reads as a price path. Some tests queue intents by hand and settle them
 * directly, and the last one replays long seeded runs with a JSON round trip before each bar.
 */
import { expect, test } from "vitest";
import { type EngineId, type EngineParams, presetsFor } from "./catalog";
import { settlePending } from "./settlePending";
import { createSimState, type SimState } from "./state";
import { stepBar } from "./stepBar";
import { walkBars } from "./testBars";

const LIVE = { trading: true, recordEquity: true };

function newState(engine: EngineId, params: EngineParams, investmentQuote = 1_000_000): SimState {
  return createSimState({ engine, params, investmentQuote, symbol: "XAUUSD" });
}

/** Steps a bar for each price; a pair is a bar that reaches its first price and closes at its second. */
function step(state: SimState, prices: (number | [reached: number, close: number])[]): void {
  for (const price of prices) {
    const [reached, close] = typeof price === "number" ? [price, price] : price;
    // Each bar opens at the previous close, so [1950, 1955] after 2000 has high 2000 and low 1950.
    // The very first bar has no previous close and opens at its own.
    const open = state.last ?? close;
    const high = Math.max(open, reached, close);
    const low = Math.min(open, reached, close);
    stepBar(state, { time: (state.lastBarTime ?? 0) + 60, open, high, low, close }, LIVE);
  }
}

const resting = (state: SimState) => state.orders.map(({ tag, price }) => [tag, price]);
/**
 * The tag is cut at its colon because a trend entry appends its average true range there.
 */
const filled = (state: SimState) =>
  state.fills.map(({ side, price, tag }) => [side, price, tag.split(":")[0]]);

// A 4% band around 2000 in four slots gives steps of 40 and 250,000 a slot, hence 125 units at
// 2000. Slots count from 0 by their lower level, so slots 2 and 3 are bought at once and sell one
// level up.
test("a grid buys the slots at or above the price and bids for those below", () => {
  const state = newState("grid", { gridCount: 4, bandPct: 4 });
  step(state, [2000]);
  expect(state.memory).toEqual({ levels: [1920, 1960, 2000, 2040, 2080], slotNotional: 250_000 });
  expect(state.lots.map(({ slot, qty }) => [slot, qty])).toEqual([
    [2, 125],
    [3, 125],
  ]);
  expect(resting(state)).toEqual([
    ["grid-buy", 1920],
    ["grid-buy", 1960],
    ["grid-sell", 2040],
    ["grid-sell", 2080],
  ]);

  // The fall to 1960 buys slot 1, which then sells at 2000; slot 2 sells at 2040. Only slot 3,
  // waiting for 2080, is left.
  step(state, [1960, 2040]);
  expect(filled(state).slice(2)).toEqual([
    ["buy", 1960, "grid-buy"],
    ["sell", 2000, "grid-sell"],
    ["sell", 2040, "grid-sell"],
  ]);
  expect(state.lots.map(({ slot }) => slot)).toEqual([3]);
});

// A hundred steps between 1990 and 2010 are 0.2 each, less than the 0.3 spread.
test("a grid with steps under the spread never trades", () => {
  const state = newState("grid", { gridCount: 100, lowerPrice: 1990, upperPrice: 2010 });
  step(state, [2000, 1995, 2005]);
  expect(state).toMatchObject({ orders: [], fills: [], memory: { levels: [] } });
});

const DCA = {
  baseOrder: 50,
  safetyOrder: 100,
  safetyOrderCount: 4,
  priceDeviationPct: 1,
  takeProfitPct: 2,
};

test("a DCA cycle averages down, sells the whole lot and starts again at that close", () => {
  const state = newState("dca", DCA);
  step(state, [2000]);
  // Base and safety orders add up to 50 + 4 * 100 = 450, and the investment is shared out in that
  // proportion.
  expect(state.memory.baseNotional).toBeCloseTo((1_000_000 * 50) / 450, 6);
  expect(resting(state)).toEqual([
    ["safety", 1980],
    ["safety", 1960],
    ["safety", 1940],
    ["safety", 1920],
    ["tp", 2040],
  ]);

  step(state, [1980]);
  // Base 55.556 units at 2000 and safety 112.233 at 1980 average 1986.62; 2% above that is
  // 2026.35.
  expect(state.orders.at(-1)).toMatchObject({ tag: "tp", price: 2026.35, qty: 167.789 });

  step(state, [2030]);
  expect(filled(state).slice(2)).toEqual([
    ["sell", 2026.35, "tp"],
    ["buy", 2030, "base"],
  ]);
  expect(state.orders).toHaveLength(5);
});

test("two safety orders filled in one bar leave one take-profit", () => {
  const state = newState("dca", DCA);
  // A low of 1950 passes the safety orders at 1980 and 1960 but not the one at 1940.
  step(state, [2000, [1950, 1955]]);
  expect(filled(state).map(([, , tag]) => tag)).toEqual(["base", "safety", "safety"]);
  expect(state.orders.filter(({ tag }) => tag === "tp")).toEqual([
    expect.objectContaining({ id: state.memory.tpId, qty: state.lots[0]?.qty }),
  ]);
});

test("a DCA cycle ends with its position, whichever take-profit closed it", () => {
  const state = newState("dca", { ...DCA, baseOrder: 200, takeProfitPct: 0.5 });
  step(state, [2000]);
  // Built by hand because the bar has to open at 1979, already below the first safety order,
  // instead of at the last close.
  stepBar(state, { time: 120, open: 1979, low: 1955, high: 2012, close: 2011 }, LIVE);
  expect(
    filled(state)
      .slice(1)
      .map(([, , tag]) => tag),
  ).toEqual(["safety", "safety", "tp", "tp"]);
  expect(state).toMatchObject({ lots: [], orders: [], memory: { phase: "idle" } });

  // A stored state may still say it is in a cycle although its lot is gone. The next bar must open
  // a new base order all the same.
  const storedWithoutEnd = "in_cycle";
  state.memory.phase = storedWithoutEnd;
  step(state, [2011]);
  expect(filled(state).at(-1)).toEqual(["buy", 2011, "base"]);
});

/**
 * With averages of one and two bars, their difference is half the last change in close. The wide
 * stop stays out of reach on these paths.
 */
const TREND = { fastMa: 1, slowMa: 2, atrStopMultiplier: 50 };
/**
 * Fourteen bars fill the true range window, so the first difference, 0, is stored on the last of
 * them and the next move counts as a cross.
 */
const QUIET = Array.from({ length: 14 }, () => 2000);

test.each([
  { name: "follows each cross", bias: 0, sides: ["buy", "sell", "sell"] },
  { name: "held to longs only closes on a downward cross", bias: 1, sides: ["buy", "sell"] },
  { name: "held to shorts opens nothing on an upward cross", bias: -1, sides: ["sell"] },
])("a trend $name", ({ bias, sides }) => {
  const state = newState("trend", { ...TREND, pilotBias: bias });
  step(state, [...QUIET, 2010, 2010, 2005]);
  expect(state.fills.map(({ side }) => side)).toEqual(sides);
});

// The cross at 2010 falls in a bar without trading, whose queue is dropped. At 2020 the fast
// average is still above, so there is no new cross.
test("a cross during the warm-up opens nothing later", () => {
  const state = newState("trend", TREND);
  for (const [i, close] of [...QUIET, 2010].entries()) {
    const bar = { time: i + 1, open: close, high: close, low: close, close };
    stepBar(state, bar, { trading: false, recordEquity: false });
  }
  expect(state).toMatchObject({ feeRate: 0.15 / 2000, equity: [], pending: [] });
  step(state, [2020]);
  expect(state.fills).toEqual([]);
});

// The trend stop is 2 * 4.5 = 9 from the fill at 2000, the breakout stop 1.5% or 30. The stop's id
// is 2 because the lot took 1 from the shared counter.
test.each<{ engine: EngineId; tag: string; params: EngineParams; buy: number; sell: number }>([
  { engine: "trend", tag: "entry:4.5", params: { atrStopMultiplier: 2 }, buy: 1991, sell: 2009 },
  { engine: "breakout", tag: "entry", params: { stopLossPct: 1.5 }, buy: 1970, sell: 2030 },
])("a $engine entry gets its stop", ({ engine, tag, params, ...stops }) => {
  for (const side of ["buy", "sell"] as const) {
    const state = newState(engine, params);
    state.pending.push({ k: "market", side, qty: 1, tag });
    settlePending(state, 2000, 60);
    expect(state.orders).toEqual([
      {
        id: 2,
        kind: "stop",
        side: side === "buy" ? "sell" : "buy",
        price: stops[side],
        qty: 1,
        reduceOnly: true,
        tag: "stop",
      },
    ]);
  }
});

test("a breakout needs a close beyond the channel and leaves at the shorter one", () => {
  const state = newState("breakout", { lookbackBars: 4, breakoutBufferPct: 0.5, stopLossPct: 10 });
  // The last bar reaches 2050 but closes at 2005, short of 2000 plus the 0.5% buffer. Its high
  // lifts the next threshold to 2060.25, which 2061 clears.
  step(state, [2000, 1990, 2000, 2000, [2050, 2005]]);
  expect(state.fills).toEqual([]);
  step(state, [2061, 2070, 2080]);
  expect(filled(state)).toEqual([["buy", 2061, "entry"]]);
  step(state, [2065]);
  expect(state.lots).toHaveLength(1);
  // 2055 is still above 2005, the lowest low of the four bars before, so only a shorter exit
  // channel can close the position here.
  step(state, [2055]);
  expect(filled(state).at(-1)).toEqual(["sell", 2055, "close"]);
  expect(state.orders).toEqual([]);
});

test("a bar seen before changes nothing", () => {
  const state = newState("dca", DCA);
  step(state, [2000]);
  const before = JSON.stringify(state);
  stepBar(state, { time: 60, open: 1, high: 1, low: 1, close: 1 }, LIVE);
  expect(JSON.stringify(state)).toBe(before);
});

test("a settlement ends after 10,000 intents", () => {
  const state = newState("breakout", {});
  const order = { id: 1, kind: "limit", side: "buy", price: 1, qty: 1 } as const;
  // Buy limits at 1 rest far below the price of 2000, so each processed intent leaves one order to
  // count. The one past the limit is discarded, not kept for later.
  state.pending = Array.from({ length: 10_001 }, () => {
    return { k: "submit", order: { ...order, reduceOnly: false, tag: "safety" } };
  });
  settlePending(state, 2000, 60);
  expect(state.orders).toHaveLength(10_000);
  expect(state.pending).toEqual([]);
});

test.each<{ engine: EngineId; params: EngineParams }>([
  { engine: "dca", params: { ...DCA, safetyOrderCount: 1e12 } },
  { engine: "grid", params: { gridCount: 1e12, lowerPrice: 1, upperPrice: 1e15 } },
  { engine: "breakout", params: { lookbackBars: -5 } },
])("settings beyond all sense don't stall a $engine", ({ engine, params }) => {
  const state = newState(engine, params, 1e15);
  step(state, [2000]);
  expect(state.orders.length + state.lots.length).toBeLessThanOrEqual(10_001);
});

test.each(presetsFor())("a long $id run adds up and resumes exactly", (preset) => {
  const whole = newState(preset.strategyId, preset.params);
  let resumed = newState(preset.strategyId, preset.params);
  for (const bar of walkBars(500, 11, 0.02)) {
    stepBar(whole, bar, LIVE);
    resumed = JSON.parse(JSON.stringify(resumed));
    stepBar(resumed, bar, LIVE);

    const { cash, lots, realizedQuote, memory } = whole;
    const openFees = lots.reduce((sum, lot) => sum + lot.entryFee, 0);
    const slots = new Set(lots.map(({ slot }) => slot));
    // Cash must equal the start plus realized results less entry fees not yet charged to a trade.
    // No two lots may share a slot; engines without slots can therefore hold just one lot.
    const isSound =
      Math.abs(cash - (1_000_000 + realizedQuote - openFees)) < 1e-4 &&
      slots.size === lots.length &&
      (memory.phase !== "in_cycle" || lots.length === 1);
    if (!isSound) expect.fail(`the state at ${bar.time} doesn't add up`);
  }
  // Guards against a run that passes merely because it hardly traded.
  expect(whole.tradeCount).toBeGreaterThan(5);
  expect(JSON.stringify(resumed)).toBe(JSON.stringify(whole));
});
