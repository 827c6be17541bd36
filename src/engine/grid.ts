import type { PriceBar } from "../market/bars/candle";
import type { Fill } from "./fills";
import { minGridStep } from "./minGridStep";
import { MAX_INTENTS, px, qtyFor, submit, submitBuy } from "./orders";
import { EPSILON, type SimState } from "./state";

/**
 * A ladder of buy levels, each sold one level higher. The first traded bar lays it; from then on
 * it lives from its fills.
 */
export function gridBar(state: SimState, { close }: PriceBar, trading: boolean): void {
  if (!trading || state.memory.levels) return;
  const slots = layLevels(state, close);
  for (let slot = 0; slot < slots; slot += 1) buySlot(state, slot, close);
}

/** A bought slot is offered one level higher, a sold one is bid for again. */
export function gridFilled(state: SimState, { side, qty, slot }: Fill): void {
  if (slot === undefined) return;
  if (side === "sell") gridBuy(state, slot);
  else offerSlot(state, slot, qty);
}

/** Sets the grid's prices by its parameters and gives the number of slots between them. */
export function layLevels(state: SimState, close: number): number {
  const { memory, investmentQuote } = state;
  const [lower, upper] = bounds(state, close);
  const slots = Math.max(1, Math.round(state.params.gridCount ?? 0));
  if ((upper - lower) / slots < minGridStep(2 * state.halfSpread, state.priceDigits)) {
    memory.levels = [];
    memory.slotNotional = 0;
    return 0;
  }
  const laid = Math.min(slots, MAX_INTENTS);
  memory.levels = Array.from({ length: laid + 1 }, (_, i) => lower + (i * (upper - lower)) / slots);
  memory.slotNotional = investmentQuote / slots;
  return laid;
}

/** Bids for a slot below the price; any other is bought at once. */
export function buySlot(state: SimState, slot: number, price: number): void {
  const { levels, slotNotional = 0 } = state.memory;
  if ((levels?.[slot] ?? 0) < price) {
    gridBuy(state, slot);
    return;
  }
  const qty = qtyFor(state, slotNotional, price);
  if (qty) state.pending.push({ k: "market", side: "buy", qty, tag: "grid-buy", slot });
}

export function offerSlot(state: SimState, slot: number, qty: number): void {
  const target = state.memory.levels?.[slot + 1];
  if (target === undefined) return;
  submit(state, {
    kind: "limit",
    side: "sell",
    price: px(state, target),
    qty,
    reduceOnly: true,
    tag: "grid-sell",
    slot,
  });
}

/** The grid's prices, ascending; null while it isn't laid, none when it is too tight to trade. */
export function gridLevels({ memory }: SimState): number[] | null {
  return memory.levels ?? null;
}

/** Whether a price is in the grid's range. As long as there is no grid, every price is. */
export function isInGrid(state: SimState, price: number): boolean {
  const levels = gridLevels(state) ?? [];
  const [lowest = 0, highest = Number.POSITIVE_INFINITY] = [levels[0], levels.at(-1)];
  return price >= lowest - EPSILON && price <= highest + EPSILON;
}

function gridBuy(state: SimState, slot: number): void {
  const { levels, slotNotional = 0 } = state.memory;
  submitBuy(state, slotNotional, levels?.[slot] ?? 0, { tag: "grid-buy", slot });
}

function bounds({ params }: SimState, close: number): [lower: number, upper: number] {
  const { lowerPrice = 0, upperPrice = 0 } = params;
  if (lowerPrice > 0 && upperPrice > lowerPrice) return [lowerPrice, upperPrice];
  const band = (params.bandPct || 4) / 100;
  return [close * (1 - band), close * (1 + band)];
}
