import { roundTo } from "../platform/roundTo";
import type { OrderSide, SimOrder, SimState } from "./state";

/** The most intents that one settlement handles, so that no chain of fills can stall the app. */
export const MAX_INTENTS = 10_000;

/** A price the symbol can be quoted at. */
export function px(state: SimState, price: number): number {
  return roundTo(price, state.priceDigits);
}

/** Units that a notional buys at a price, or null when that is less than the smallest size. */
export function qtyFor(state: SimState, notional: number, price: number): number | null {
  if (!(price > 0)) return null;
  const qty = roundTo(notional / price, state.sizeDigits);
  return qty > 0 ? qty : null;
}

/** Queues an order for the book and gives its id. */
export function submit(state: SimState, order: Omit<SimOrder, "id">): number {
  const { kind, side, price, qty, reduceOnly, tag, slot } = order;
  const id = state.nextId;
  state.nextId += 1;
  state.pending.push({
    k: "submit",
    order: { id, kind, side, price, qty, reduceOnly, tag, slot },
  });
  return id;
}

/** Queues a limit buy for a notional and gives its id, or null when that buys too little. */
export function submitBuy(
  state: SimState,
  notional: number,
  level: number,
  { tag, slot }: Pick<SimOrder, "tag" | "slot">,
): number | null {
  const qty = qtyFor(state, notional, level);
  if (!qty) return null;
  const price = px(state, level);
  return submit(state, { kind: "limit", side: "buy", price, qty, reduceOnly: false, tag, slot });
}

/** What an engine marks an entry with, and where it protects one. */
export interface EntryPlan {
  tag: string;
  stopFrom(side: OrderSide, entryPrice: number): number;
}

/** Queues the stop that protects a position just opened by a fill of `side`. */
export function submitStop(state: SimState, side: OrderSide, qty: number, price: number): void {
  submit(state, {
    kind: "stop",
    side: side === "buy" ? "sell" : "buy",
    price: px(state, price),
    qty,
    reduceOnly: true,
    tag: "stop",
  });
}

/** Queues the end of the position and of every resting order. */
export function goFlat(state: SimState): void {
  state.pending.push({ k: "cancelAll" }, { k: "closeAll" });
}

/** Whether a practice run's direction lets the engine open on this side. */
export function allowsEntry({ params }: SimState, side: OrderSide): boolean {
  const bias = params.pilotBias ?? 0;
  return side === "buy" ? bias >= 0 : bias <= 0;
}
