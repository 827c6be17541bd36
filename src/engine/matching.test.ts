import { expect, test } from "vitest";
import { matchBar, reachOf } from "./matching";
import { createSimState, type SimOrder, type SimState } from "./state";

type Resting = [kind: SimOrder["kind"], side: SimOrder["side"], price: number];

function book(last: number | null, resting: Resting[]) {
  const state = createSimState({
    engine: "breakout",
    params: {},
    investmentQuote: 1000,
    symbol: "XAUUSD",
  });
  state.last = last;
  state.orders = resting.map(([kind, side, price], i) => {
    return { id: i + 1, kind, side, price, qty: 1, reduceOnly: false, tag: "safety" };
  });
  return state;
}

function match(state: SimState, [open, high, low, close]: [number, number, number, number]): void {
  matchBar(state, reachOf(state, low, high), { time: 60, open, high, low, close }, 60);
}

test.each<{
  name: string;
  last: number | null;
  bar: [number, number, number, number];
  resting: Resting[];
  filled: number[];
  left: number[];
}>([
  {
    name: "a stop beyond a gap fills at the open",
    last: 100,
    bar: [95, 96, 94, 95],
    resting: [["stop", "sell", 97]],
    filled: [95],
    left: [],
  },
  {
    name: "a stop reached within the bar fills at its own price",
    last: 100,
    bar: [100, 101, 94, 95],
    resting: [["stop", "sell", 97]],
    filled: [97],
    left: [],
  },
  {
    name: "a limit beyond a gap fills at its own price",
    last: 101,
    bar: [98, 99, 98, 99],
    resting: [["limit", "buy", 100]],
    filled: [100],
    left: [],
  },
  {
    name: "each pass fills one level of limits",
    last: 100,
    bar: [100, 100.5, 96, 97.5],
    resting: [
      ["limit", "buy", 97],
      ["limit", "buy", 99],
      ["limit", "buy", 98],
      ["limit", "buy", 99],
    ],
    filled: [99, 99, 98],
    left: [97],
  },
  {
    name: "the nearer extreme comes first",
    last: 100,
    bar: [100, 101, 98, 100],
    resting: [
      ["limit", "buy", 99],
      ["limit", "sell", 101],
    ],
    filled: [101, 99],
    left: [],
  },
  {
    name: "of two extremes equally near the low comes first",
    last: 100,
    bar: [100, 102, 98, 100],
    resting: [
      ["limit", "sell", 101],
      ["limit", "buy", 99],
    ],
    filled: [99, 101],
    left: [],
  },
  {
    name: "the first bar's open counts as a gap",
    last: null,
    bar: [100, 100, 100, 100],
    resting: [["stop", "buy", 98]],
    filled: [100],
    left: [],
  },
])("$name", ({ last, bar, resting, filled, left }) => {
  const state = book(last, resting);
  match(state, bar);
  expect(state.fills.map(({ price }) => price)).toEqual(filled);
  expect(state.orders.map(({ price }) => price)).toEqual(left);
});

test("an order that has nothing left to reduce leaves the book without a fill", () => {
  const state = book(100, [["limit", "sell", 101]]);
  for (const order of state.orders) order.reduceOnly = true;
  match(state, [100, 102, 100, 102]);
  expect(state).toMatchObject({ orders: [], fills: [], cash: 1000 });
});
