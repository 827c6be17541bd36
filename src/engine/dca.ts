import type { PriceBar } from "../market/bars/candle";
import type { Fill } from "./fills";
import { MAX_INTENTS, px, qtyFor, submit, submitBuy } from "./orders";
import { EPSILON, netPosition, type SimState } from "./state";

/** Buys a base position whenever it holds none; its fills lay the rest of the cycle. */
export function dcaBar(state: SimState, { close }: PriceBar, trading: boolean): void {
  if (!trading) return;
  const { memory } = state;
  if (memory.baseNotional === undefined) splitCapital(state);
  // Stored progress may hold a cycle that outlived its position.
  if (memory.phase === "in_cycle" && state.lots.length === 0) endCycle(state);
  if (memory.phase !== "idle") return;
  const qty = qtyFor(state, memory.baseNotional ?? 0, close);
  if (!qty) return;
  memory.phase = "opening";
  state.pending.push({ k: "market", side: "buy", qty, tag: "base" });
}

export function dcaFilled(state: SimState, { price, tag }: Fill, orderId: number | null): void {
  const { memory } = state;
  if (tag === "base") {
    memory.phase = "in_cycle";
    laySafeties(state, price, 1);
    dcaTakeProfit(state);
  } else if (tag === "safety") {
    memory.safetyIds = memory.safetyIds?.filter((id) => id !== orderId);
    dcaTakeProfit(state);
  } else if (tag === "tp" && Math.abs(netPosition(state)) <= EPSILON) {
    if (orderId === memory.tpId) memory.tpId = null;
    endCycle(state);
  }
}

/** Shares the capital between the base order and all safety orders by their weights. */
export function splitCapital({ memory, params, investmentQuote }: SimState): void {
  const { baseOrder = 0, safetyOrder = 0, safetyOrderCount = 0 } = params;
  const unit = investmentQuote / (baseOrder + safetyOrder * Math.round(safetyOrderCount));
  memory.baseNotional = baseOrder * unit;
  memory.safetyNotional = safetyOrder * unit;
  memory.phase = "idle";
}

/** Buys on the way down, a fixed distance apart below the base fill, from the nth order on. */
export function laySafeties(state: SimState, basePrice: number, from: number): void {
  const { safetyOrderCount = 0, priceDeviationPct = 0 } = state.params;
  const count = Math.min(Math.round(safetyOrderCount), MAX_INTENTS);
  const ids: number[] = [];
  for (let i = from; i <= count; i += 1) {
    const level = basePrice * (1 - (i * priceDeviationPct) / 100);
    const id = submitBuy(state, state.memory.safetyNotional ?? 0, level, { tag: "safety" });
    if (id !== null) ids.push(id);
  }
  state.memory.safetyIds = ids;
}

/** Offers the whole lot at the take-profit above its average entry, in place of the last offer. */
export function dcaTakeProfit(state: SimState): void {
  const { memory, params } = state;
  withdrawOffer(state);
  const lot = state.lots[0];
  if (!lot) return;
  memory.tpId = submit(state, {
    kind: "limit",
    side: "sell",
    price: px(state, lot.entry * (1 + (params.takeProfitPct ?? 0) / 100)),
    qty: lot.qty,
    reduceOnly: true,
    tag: "tp",
  });
}

/** The offer may still be queued: a bar that fills several safety orders makes one after each. */
function withdrawOffer({ memory, pending }: SimState): void {
  if (memory.tpId) pending.push({ k: "cancel", ids: [memory.tpId] });
}

function endCycle(state: SimState): void {
  const { memory, orders, pending } = state;
  withdrawOffer(state);
  const safeties = memory.safetyIds?.filter((id) => orders.some((order) => order.id === id)) ?? [];
  if (safeties.length > 0) pending.push({ k: "cancel", ids: safeties });
  memory.safetyIds = [];
  memory.tpId = null;
  memory.phase = "idle";
}
