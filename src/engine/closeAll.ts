import { applyFill } from "./fills";
import type { SimState } from "./state";

/** Ends a run at a price: closes every lot and drops all orders. */
export function closeAll(state: SimState, price: number, time: number): void {
  state.orders = [];
  state.pending = [];
  for (const { side, qty, slot } of [...state.lots]) {
    applyFill(state, {
      side: side === "long" ? "sell" : "buy",
      qty,
      price,
      time,
      tag: "stop-bot",
      slot,
    });
  }
  state.lots = [];
}
