import type { PriceBar } from "../market/bars/candle";
import type { Fill } from "./fills";
import { allowsEntry, type EntryPlan, goFlat, qtyFor, submitStop } from "./orders";
import { pushCapped } from "./pushCapped";
import type { OrderSide, SimState } from "./state";

const ATR_BARS = 14;

/** Long once the fast average crosses above the slow one, short once it crosses below. */
export function trendBar(state: SimState, bar: PriceBar): void {
  const { memory, params } = state;
  remember(state, bar);
  const fast = meanOfNewest(memory.closes, params.fastMa);
  const slow = meanOfNewest(memory.closes, params.slowMa);
  const atr = meanOfNewest(memory.trs, ATR_BARS);
  if (fast === null || slow === null || atr === null) return;

  const before = memory.prevDiff ?? null;
  const now = fast - slow;
  memory.prevDiff = now;
  if (before === null) return;

  const crossedUp = before <= 0 && now > 0;
  const crossedDown = before >= 0 && now < 0;
  if (!crossedUp && !crossedDown) return;

  const side = crossedUp ? "buy" : "sell";
  goFlat(state);
  const qty = qtyFor(state, state.investmentQuote, bar.close);
  if (qty && allowsEntry(state, side)) {
    state.pending.push({ k: "market", side, qty, tag: `entry:${atr}` });
  }
}

/** An entry is protected by a stop some average true ranges away; its tag carries the range. */
export function trendFilled(state: SimState, { side, qty, price, tag }: Fill): void {
  if (!tag.startsWith("entry:")) return;
  submitStop(state, side, qty, stopPrice(state, side, price, Number(tag.slice("entry:".length))));
}

/** How a position would be opened now; null while too few bars are known. */
export function trendEntry(state: SimState): EntryPlan | null {
  const atr = meanOfNewest(state.memory.trs, ATR_BARS);
  if (atr === null) return null;
  return {
    tag: `entry:${atr}`,
    stopFrom: (side, price) => stopPrice(state, side, price, atr),
  };
}

function stopPrice({ params }: SimState, side: OrderSide, price: number, atr: number): number {
  const distance = (params.atrStopMultiplier ?? 0) * atr;
  return side === "buy" ? price - distance : price + distance;
}

/** The mean of a list's newest values, or null when it holds fewer. */
function meanOfNewest(values: number[] = [], count = 0): number | null {
  if (count < 1 || values.length < count) return null;
  const newest = values.slice(-count);
  return newest.reduce((sum, value) => sum + value, 0) / newest.length;
}

function trueRange({ high, low }: PriceBar, previousClose = low): number {
  return Math.max(high, previousClose) - Math.min(low, previousClose);
}

function remember({ memory, params }: SimState, bar: PriceBar): void {
  memory.closes ??= [];
  memory.trs ??= [];
  pushCapped(memory.closes, bar.close, Math.max(params.slowMa ?? 0, ATR_BARS) + 2);
  pushCapped(memory.trs, trueRange(bar, memory.prevClose), ATR_BARS);
  memory.prevClose = bar.close;
}
