import { expect, test } from "vitest";
import type { EngineId, EngineParams } from "./catalog";
import type { NewCourse } from "./newCourse";
import { resteer } from "./resteer";
import { createSimState, type SimLot, type SimState } from "./state";
import { stepBar } from "./stepBar";
import { walkBars } from "./testBars";

const BARS = walkBars(60, 5, 0.004);

function newState(engine: EngineId, params: EngineParams, lots: Partial<SimLot>[] = []): SimState {
  const state = createSimState({ engine, params, investmentQuote: 1000, symbol: "XAUUSD" });
  state.lots = lots.map((lot) => {
    const id = state.nextId;
    state.nextId += 1;
    return { id, side: "long", qty: 1, entry: 100, opened: id, entryFee: 0, ...lot };
  });
  return state;
}

function steer(state: SimState, price: number, course: Partial<NewCourse> = {}): void {
  const { params, investmentQuote } = state;
  resteer(state, { params, investmentQuote, price, time: 60, seen: [], ...course });
}

const resting = (state: SimState) => state.orders.map(({ tag, price, qty }) => [tag, price, qty]);
const filled = (state: SimState) => state.fills.map(({ side, price, tag }) => [side, price, tag]);

const GRID = { lowerPrice: 100, upperPrice: 200, gridCount: 10 };

test("a grid seats its lots anew and buys with what they leave", () => {
  const state = newState("grid", GRID, [
    { entry: 163, qty: 0.6, slot: 1 },
    { entry: 145, qty: 0.7, slot: 2 },
    { entry: 141, qty: 0.7, slot: 3 },
  ]);
  steer(state, 150);
  expect(state.lots.map(({ id, slot, qty }) => [id, slot, qty])).toEqual([
    [1, 6, 0.6],
    [2, 5, 0.7],
    [3, 7, 0.7],
    [expect.any(Number), 8, 0.6667],
    [expect.any(Number), 9, 0.6667],
  ]);
  expect(resting(state)).toEqual([
    ["grid-buy", 100, 1],
    ["grid-buy", 110, 0.9091],
    ["grid-buy", 120, 0.8333],
    ["grid-buy", 130, 0.7692],
    ["grid-buy", 140, 0.7143],
    ["grid-sell", 160, 0.7],
    ["grid-sell", 170, 0.6],
    ["grid-sell", 180, 0.7],
    ["grid-sell", 190, 0.6667],
    ["grid-sell", 200, 0.6667],
  ]);
});

test("with less capital only the free slots nearest to the price are bought", () => {
  const state = newState("grid", GRID, [{ entry: 150, qty: 1 }]);
  steer(state, 150, { investmentQuote: 400 });
  expect(resting(state).filter(([tag]) => tag === "grid-buy")).toEqual([
    ["grid-buy", 120, 0.3333],
    ["grid-buy", 130, 0.3077],
    ["grid-buy", 140, 0.2857],
  ]);
  expect(filled(state)).toHaveLength(3);
});

test("lots that outnumber a grid's slots merge; above the grid they are sold at once", () => {
  const lots = [
    { entry: 110, qty: 1, entryFee: 0.1 },
    { entry: 130, qty: 3, entryFee: 0.2 },
  ];
  const state = newState("grid", { lowerPrice: 100, upperPrice: 200, gridCount: 1 }, lots);
  steer(state, 150);
  expect(state.lots).toEqual([
    { id: 2, side: "long", qty: 4, entry: 125, opened: 1, entryFee: expect.closeTo(0.3), slot: 0 },
  ]);
  steer(state, 210);
  expect(state).toMatchObject({ lots: [], tradeCount: 1 });
  expect(resting(state)).toEqual([["grid-buy", 100, 10]]);
});

const DCA = {
  baseOrder: 100,
  safetyOrder: 200,
  safetyOrderCount: 5,
  priceDeviationPct: 1.5,
  takeProfitPct: 2,
};

/** A cycle whose base was bought at 100, with safety orders filled since at the given prices. */
function cycle(safeties: number[]): SimState {
  const state = newState("dca", DCA, [{ entry: 98, qty: 4 }]);
  state.fills = [100, ...safeties].map((price, i) => {
    return { time: 1, side: "buy", price, qty: 1, tag: i === 0 ? "base" : "safety" };
  });
  return state;
}

test("a DCA cycle goes on from its base with the safety orders that are left", () => {
  const state = cycle([98.5, 97]);
  steer(state, 97);
  expect(resting(state).map(([tag, price]) => [tag, price])).toEqual([
    ["safety", 95.5],
    ["safety", 94],
    ["safety", 92.5],
    ["tp", 99.96],
  ]);
  stepBar(state, { time: 120, open: 97, high: 100, low: 97, close: 100 }, LIVE);
  expect(filled(state).slice(3)).toEqual([
    ["sell", 99.96, "tp"],
    ["buy", 100, "base"],
  ]);
});

test("safety orders that the price has passed fill first, and one take-profit covers them", () => {
  const state = cycle([98.5]);
  steer(state, 96);
  expect(filled(state).slice(2)).toEqual([["buy", 96, "safety"]]);
  const offers = state.orders.filter(({ tag }) => tag === "tp");
  expect(offers).toEqual([expect.objectContaining({ qty: state.lots[0]?.qty })]);
  expect(state.memory.tpId).toBe(offers[0]?.id);
});

test("without a position a DCA engine begins a new cycle at the next bar", () => {
  const state = newState("dca", DCA);
  steer(state, 100, { params: { ...DCA, baseOrder: 1000 } });
  expect(state).toMatchObject({ fills: [], memory: { baseNotional: 500, phase: "idle" } });
  stepBar(state, { time: 120, open: 100, high: 100, low: 100, close: 100 }, LIVE);
  expect(filled(state)).toEqual([["buy", 100, "base"]]);
});

const LIVE = { trading: true, recordEquity: true };
const BREAKOUT = { lookbackBars: 10, breakoutBufferPct: 0.1, stopLossPct: 2, pilotBias: 0 };

test.each<{
  name: string;
  side: SimLot["side"];
  price: number;
  entered?: number;
  bias?: number;
  entry?: SimLot["side"];
  fills: string[];
  stop: number | null;
}>([
  { name: "keeps its place", side: "long", price: 1990, fills: [], stop: 1960 },
  { name: "keeps its place when short", side: "short", price: 1990, fills: [], stop: 2040 },
  { name: "is not opened twice", side: "long", price: 1990, entry: "long", fills: [], stop: 1960 },
  {
    name: "ends at a stop that is reached",
    side: "long",
    price: 1960,
    fills: ["close"],
    stop: null,
  },
  {
    name: "ends when its direction is no longer allowed",
    side: "long",
    price: 1990,
    bias: -1,
    fills: ["close"],
    stop: null,
  },
  {
    name: "turns when the other side is asked for",
    side: "long",
    price: 2000,
    entry: "short",
    fills: ["close", "entry"],
    stop: 2040,
  },
  {
    name: "isn't turned against its direction",
    side: "long",
    price: 2000,
    bias: 1,
    entry: "short",
    fills: [],
    stop: 1960,
  },
])("an open position $name", ({ side, price, entered = 2000, bias = 0, entry, fills, stop }) => {
  const state = newState("breakout", { ...BREAKOUT, pilotBias: bias }, [{ side, entry: entered }]);
  steer(state, price, { entry });
  expect(state.fills.map(({ tag }) => tag)).toEqual(fills);
  expect(state.orders.map((order) => order.price)).toEqual(stop === null ? [] : [stop]);
});

test.each<{ engine: EngineId; before: EngineParams; after: EngineParams }>([
  {
    engine: "trend",
    before: { fastMa: 5, slowMa: 20, atrStopMultiplier: 2 },
    after: { fastMa: 9, slowMa: 40, atrStopMultiplier: 2 },
  },
  { engine: "breakout", before: BREAKOUT, after: { ...BREAKOUT, lookbackBars: 25 } },
])("a $engine engine knows the past as if it had always run so", ({ engine, before, after }) => {
  const remembered = (params: EngineParams) => {
    const state = newState(engine, params);
    for (const bar of BARS) stepBar(state, bar, { trading: false, recordEquity: false });
    return state;
  };
  const state = remembered(before);
  steer(state, 2000, { params: after, seen: BARS });
  expect(state.memory).toEqual(remembered(after).memory);
});

test("a trend's position and its stop need a known range", () => {
  const state = newState("trend", { fastMa: 5, slowMa: 20, atrStopMultiplier: 2 });
  steer(state, 2000, { entry: "long" });
  expect(state.fills).toEqual([]);
  state.memory.trs = Array(14).fill(12.5);
  steer(state, 2000, { entry: "long" });
  expect(state.orders).toMatchObject([{ tag: "stop", price: 1975 }]);
  steer(state, 1980, { params: { ...state.params, atrStopMultiplier: 1 } });
  expect(filled(state).at(-1)).toEqual(["sell", 1980, "close"]);
});
