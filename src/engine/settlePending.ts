import { fillOrder, isReached, iterate, reachOf } from "./matching";
import { MAX_INTENTS } from "./orders";
import { EPSILON, netPosition, type OrderIntent, type SimState } from "./state";

/** Carries out the queued intents at one price, and whatever their fills queue in turn. */
export function settlePending(
  state: SimState,
  price: number,
  time: number,
  reach = reachOf(state, price, price),
): void {
  let handled = 0;
  while (state.pending.length > 0) {
    for (const intent of state.pending) {
      handled += 1;
      if (handled > MAX_INTENTS) {
        state.pending = [];
        return;
      }
      carryOut(state, intent, price, time);
    }
    state.pending = [];
    iterate(state, reach, price, time, false);
  }
}

function carryOut(state: SimState, intent: OrderIntent, price: number, time: number): void {
  switch (intent.k) {
    case "cancel":
      state.orders = state.orders.filter((order) => !intent.ids.includes(order.id));
      break;
    case "cancelAll":
      state.orders = [];
      break;
    case "closeAll":
      closeNet(state, price, time);
      break;
    case "market":
      fillOrder(state, intent, price, time, null);
      break;
    case "submit":
      if (!isReached(intent.order, price)) state.orders.push(intent.order);
      else if (intent.order.kind === "limit") {
        fillOrder(state, intent.order, price, time, intent.order.id);
      }
  }
}

function closeNet(state: SimState, price: number, time: number): void {
  const net = netPosition(state);
  if (state.engine === "grid" || Math.abs(net) <= EPSILON) return;
  const side = net > 0 ? "sell" : "buy";
  fillOrder(state, { side, qty: Math.abs(net), tag: "close" }, price, time, null);
}
