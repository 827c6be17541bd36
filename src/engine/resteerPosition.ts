import type { PriceBar } from "../market/bars/candle";
import { warmupBars } from "./engineParams";
import type { NewCourse } from "./newCourse";
import { allowsEntry, type EntryPlan, goFlat, px, qtyFor, submitStop } from "./orders";
import { RULES } from "./rules";
import { EPSILON, type OrderSide, type PositionSide, type SimLot, type SimState } from "./state";

/**
 * Keeps a position that the new settings allow, with its stop at the new distance, and opens the
 * one that is asked for.
 */
export function resteerPosition(
  state: SimState,
  { price, seen, entry }: NewCourse,
  planEntry: (state: SimState) => EntryPlan | null,
): void {
  relearn(state, seen);
  const plan = planEntry(state);
  const isAllowed = (side: PositionSide) => allowsEntry(state, openingSide(side));
  const wanted = entry && isAllowed(entry) ? entry : null;

  const lot = state.lots[0];
  const isKept =
    lot !== undefined &&
    isAllowed(lot.side) &&
    lot.side === (wanted ?? lot.side) &&
    (plan === null || moveStop(state, lot, plan, price));
  if (lot && !isKept) goFlat(state);

  const qty = qtyFor(state, state.investmentQuote, price);
  if (wanted && !isKept && plan && qty) {
    state.pending.push({ k: "market", side: openingSide(wanted), qty, tag: plan.tag });
  }
}

/** Goes through the past again as the new settings see it, if enough of it is known. */
function relearn(state: SimState, seen: PriceBar[]): void {
  const needed = warmupBars(state.engine, state.params);
  if (seen.length < needed) return;
  state.memory = {};
  for (const bar of seen.slice(-(needed + 2))) RULES[state.engine].onBar(state, bar, false);
  state.pending = [];
}

/** False when the price has already reached the new stop: an order there would never fill. */
function moveStop(state: SimState, lot: SimLot, plan: EntryPlan, price: number): boolean {
  const side = openingSide(lot.side);
  const stop = px(state, plan.stopFrom(side, lot.entry));
  if (side === "buy" ? price <= stop + EPSILON : price >= stop - EPSILON) return false;
  state.orders = state.orders.filter(({ tag }) => tag !== "stop");
  submitStop(state, side, lot.qty, stop);
  return true;
}

function openingSide(side: PositionSide): OrderSide {
  return side === "long" ? "buy" : "sell";
}
