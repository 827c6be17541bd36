import type { PriceBar } from "../../market/candle";
import type { Fill } from "./fills";
import { minGridStep } from "./minGridStep";
import { MAX_INTENTS, px, qtyFor, submit, submitBuy } from "./orders";
import { EPSILON, type SimState } from "./state";

/**
 * A ladder of buy levels, each sold one level higher. The first traded bar lays it; from then on
 * it lives from its fills.
 */
export function gridBar(state: SimState, { close }: PriceBar, trading: boolean): void {
  const { memory, investmentQuote } = state;
  if (!trading || memory.levels) return;

  const [lower, upper] = bounds(state, close);
  const slots = Math.max(1, Math.round(state.params.gridCount ?? 0));
  if ((upper - lower) / slots < minGridStep(2 * state.halfSpread, state.priceDigits)) {
    memory.levels = [];
    memory.slotNotional = 0;
    return;
  }

  const laid = Math.min(slots, MAX_INTENTS);
  memory.levels = Array.from({ length: laid + 1 }, (_, i) => lower + (i * (upper - lower)) / slots);
  memory.slotNotional = investmentQuote / slots;
  const atMarket = qtyFor(state, memory.slotNotional, close);
  for (const [slot, level] of memory.levels.slice(0, laid).entries()) {
    if (level < close) gridBuy(state, slot);
    else if (atMarket) {
      state.pending.push({ k: "market", side: "buy", qty: atMarket, tag: "grid-buy", slot });
    }
  }
}

/** A bought slot is offered one level higher, a sold one is bid for again. */
export function gridFilled(state: SimState, { side, qty, slot }: Fill): void {
  if (slot === undefined) return;
  if (side === "sell") {
    gridBuy(state, slot);
    return;
  }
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
