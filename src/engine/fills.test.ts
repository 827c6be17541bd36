import { expect, test } from "vitest";
import { closeAll } from "./closeAll";
import { applyFill } from "./fills";
import { createSimState, equityQuote } from "./state";

function newState(engine: "grid" | "trend") {
  const state = createSimState({ engine, params: {}, investmentQuote: 1000, symbol: "XAUUSD" });
  state.feeRate = 0.001;
  return state;
}

test("a fill larger than the position closes it and opens the rest the other way", () => {
  const state = newState("trend");
  applyFill(state, { side: "buy", qty: 1, price: 100, time: 1, tag: "entry" });
  applyFill(state, { side: "sell", qty: 1.5, price: 110, time: 2, tag: "entry" });

  expect(state.trades).toEqual([
    {
      side: "long",
      opened: 1,
      closed: 2,
      entry: 100,
      exit: 110,
      qty: 1,
      pnlQuote: 10 - 0.1 - 0.11,
    },
  ]);
  expect(state.lots).toEqual([
    { id: 2, side: "short", qty: 0.5, entry: 110, opened: 2, entryFee: expect.closeTo(0.055, 12) },
  ]);
  expect(state).toMatchObject({ tradeCount: 1, wins: 1, cash: 1000 - 0.1 - 0.165 + 10 });
  expect(equityQuote(state, 100)).toBeCloseTo(state.cash + 5, 9);
});

test("a second fill on the same side averages the entry and keeps the opening time", () => {
  const state = newState("trend");
  applyFill(state, { side: "sell", qty: 1, price: 100, time: 1, tag: "entry" });
  applyFill(state, { side: "sell", qty: 3, price: 104, time: 2, tag: "entry" });
  expect(state.lots).toEqual([
    { id: 1, side: "short", qty: 4, entry: 103, opened: 1, entryFee: expect.closeTo(0.412, 12) },
  ]);
});

test("a grid's sale without a lot in its slot costs its fee and nothing else", () => {
  const state = newState("grid");
  applyFill(state, { side: "buy", qty: 1, price: 100, time: 1, tag: "grid-buy", slot: 0 });
  applyFill(state, { side: "sell", qty: 1, price: 100, time: 2, tag: "grid-sell", slot: 1 });
  expect(state.cash).toBeCloseTo(999.8, 9);
  expect(state).toMatchObject({ tradeCount: 0, lots: [{ slot: 0, qty: 1 }], fills: [{}, {}] });
});

test("closing everything books a trade for each lot and lets no engine react", () => {
  const state = newState("grid");
  for (const slot of [0, 1, 2]) {
    applyFill(state, { side: "buy", qty: 1, price: 100 + slot, time: 1, tag: "grid-buy", slot });
  }
  closeAll(state, 103, 5);
  expect(state).toMatchObject({ lots: [], orders: [], pending: [], tradeCount: 3 });
  expect(state.fills.slice(3).map(({ tag }) => tag)).toEqual(["stop-bot", "stop-bot", "stop-bot"]);
  expect(equityQuote(state, 103)).toBeCloseTo(1000 + state.realizedQuote, 9);
});

test("a position closed in parts bears its entry fee once, and only its gains count as won", () => {
  const state = newState("trend");
  applyFill(state, { side: "buy", qty: 2, price: 100, time: 1, tag: "entry" });
  applyFill(state, { side: "sell", qty: 1, price: 110, time: 2, tag: "close" });
  expect(state.lots).toMatchObject([{ qty: 1, entryFee: 0.1 }]);
  applyFill(state, { side: "sell", qty: 1, price: 100.1, time: 3, tag: "close" });
  expect(state).toMatchObject({ lots: [], tradeCount: 2, wins: 1 });
  expect(state.realizedQuote).toBeCloseTo(state.cash - 1000, 9);
});
