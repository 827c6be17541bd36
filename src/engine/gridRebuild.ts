import { buySlot, gridLevels, layLevels, offerSlot } from "./grid";
import type { NewCourse } from "./newCourse";
import { EPSILON, type SimLot, type SimState } from "./state";

interface Slot {
  at: number;
  buyPrice: number;
  sellPrice: number;
}

/** Lays the grid anew, seats the lots in it, and buys with what they leave of the capital. */
export function gridRebuild(state: SimState, { price }: NewCourse): void {
  state.orders = [];
  layLevels(state, price);
  const slots = slotsOf(gridLevels(state) ?? []);
  if (slots.length === 0) return;

  const seated = seatLots(state.lots, slots, price);
  state.lots = [...seated.values()];
  const held = state.lots.reduce((sum, { qty }) => sum + qty * price, 0);
  const slotNotional = state.investmentQuote / slots.length;
  // The addition keeps an exact quotient from falling one short.
  const affordable = Math.floor((state.investmentQuote - held) / slotNotional + 1e-9);
  const toBuy = slots
    .filter(({ at }) => !seated.has(at))
    .sort((a, b) => Math.abs(a.buyPrice - price) - Math.abs(b.buyPrice - price))
    .slice(0, Math.max(0, affordable));
  for (const slot of slots) {
    const lot = seated.get(slot.at);
    if (lot) offerSlot(state, slot.at, lot.qty);
    else if (toBuy.includes(slot)) buySlot(state, slot.at, price);
  }
}

function slotsOf(levels: number[]): Slot[] {
  return levels.slice(1).map((sellPrice, at) => ({ at, buyPrice: levels[at] ?? 0, sellPrice }));
}

/**
 * The lots by slot, the dearest first: each takes the free slot nearest to its entry among those
 * that sell above the price. With none free it joins the lot that is there.
 */
function seatLots(lots: SimLot[], slots: Slot[], price: number): Map<number, SimLot> {
  const upper = slots.filter(({ sellPrice }) => sellPrice > price + EPSILON).map(({ at }) => at);
  const seated = new Map<number, SimLot>();
  for (const lot of [...lots].sort((a, b) => b.entry - a.entry)) {
    const below = slots.filter(({ buyPrice }) => buyPrice <= lot.entry + EPSILON);
    const home = Math.max(0, below.length - 1);
    const nearest = [...upper].sort((a, b) => Math.abs(a - home) - Math.abs(b - home) || b - a);
    const slot = nearest.find((at) => !seated.has(at)) ?? nearest[0] ?? home;
    const held = seated.get(slot);
    seated.set(slot, held ? merge(held, lot) : { ...lot, slot });
  }
  return seated;
}

function merge(held: SimLot, lot: SimLot): SimLot {
  const qty = held.qty + lot.qty;
  return {
    ...held,
    qty,
    entry: (held.entry * held.qty + lot.entry * lot.qty) / qty,
    opened: Math.min(held.opened, lot.opened),
    entryFee: held.entryFee + lot.entryFee,
  };
}
