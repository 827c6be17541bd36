import type { PriceBar } from "../market/bars/candle";
import { applyFill } from "./fills";
import { RULES } from "./rules";
import { EPSILON, netPosition, type SimOrder, type SimState } from "./state";

/** Read once: an imported name costs more in the loop over every resting order. */
const TOLERANCE = EPSILON;

/** Buy orders and sell orders, each in the order in which a price fills them. */
type Reach = SimOrder[][];

/** The resting orders that prices from `low` to `high` can fill. */
export function reachOf({ orders }: SimState, low: number, high: number): Reach {
  const reached = orders.filter((order) => isReached(order, low) || isReached(order, high));
  if (reached.length === 0) return [];
  return [
    reached.filter((order) => order.side === "buy").sort((a, b) => b.price - a.price),
    reached.filter((order) => order.side === "sell").sort((a, b) => a.price - b.price),
  ];
}

/** Works the book along a bar's path: open, nearer extreme, other extreme, close. */
export function matchBar(state: SimState, reach: Reach, bar: PriceBar, time: number): void {
  if (reach.length === 0) return;
  const { open, high, low, close } = bar;
  const highFirst = high - open < open - low;
  const path = highFirst ? [open, high, low, close] : [open, low, high, close];
  let reached = state.last;
  for (const [step, price] of path.entries()) {
    if (price !== reached) iterate(state, reach, price, time, step === 0);
    reached = price;
  }
}

/**
 * Fills what still rests of the orders at one price. A filled limit moves the price to its own, so
 * each side fills one price level of limits. Across a gap, stops fill at the price found there.
 */
export function iterate(
  state: SimState,
  reach: Reach,
  price: number,
  time: number,
  gap: boolean,
): void {
  for (const side of reach) {
    let working = price;
    for (const order of side) {
      const at = isReached(order, working) ? state.orders.indexOf(order) : -1;
      if (at < 0) continue;
      state.orders.splice(at, 1);
      const stopped = order.kind === "stop";
      const filled = fillOrder(state, order, stopped && gap ? price : order.price, time, order.id);
      if (filled && !stopped) working = order.price;
    }
  }
}

/** Whether a price lets a limit fill or triggers a stop. */
export function isReached({ kind, side, price }: SimOrder, at: number): boolean {
  const fromAbove = (kind === "limit") === (side === "buy");
  return fromAbove ? at <= price + TOLERANCE : at >= price - TOLERANCE;
}

type Executable = Pick<SimOrder, "side" | "qty" | "slot"> & { tag: string; reduceOnly?: boolean };

/** Fills an order and lets the engine react; false when it has nothing left to reduce. */
export function fillOrder(
  state: SimState,
  order: Executable,
  price: number,
  time: number,
  orderId: number | null,
): boolean {
  const { side, tag, slot } = order;
  const qty = order.reduceOnly ? Math.min(order.qty, reducible(state, order)) : order.qty;
  if (qty <= EPSILON) return false;
  const fill = { side, qty, price, time, tag, slot };
  applyFill(state, fill);
  RULES[state.engine].onFilled(state, fill, orderId);
  return true;
}

function reducible(state: SimState, { side, slot }: Executable): number {
  if (state.engine === "grid") return state.lots.find((lot) => lot.slot === slot)?.qty ?? 0;
  return side === "sell" ? netPosition(state) : -netPosition(state);
}
