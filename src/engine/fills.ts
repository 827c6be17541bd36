import { roundTo } from "../platform/roundTo";
import { pushCapped } from "./pushCapped";
import { EPSILON, type OrderSide, type SimLot, type SimState } from "./state";

const KEPT_TRADES = 200;
const KEPT_FILLS = 200;

export interface Fill {
  side: OrderSide;
  qty: number;
  price: number;
  time: number;
  tag: string;
  slot?: number;
}

/** Books a fill: its fee, its record and what it does to the open lots. */
export function applyFill(state: SimState, fill: Fill): void {
  const { side, qty, price, time, tag } = fill;
  const fee = qty * price * (state.feeRate ?? 0);
  state.cash -= fee;
  pushCapped(state.fills, { time, side, price, qty, tag }, KEPT_FILLS);
  if (state.engine === "grid") fillSlot(state, fill, fee);
  else fillNet(state, fill, fee);
}

function fillSlot(state: SimState, fill: Fill, fee: number): void {
  if (fill.side === "buy") {
    state.lots.push(newLot(state, fill, fill.qty, fee));
    return;
  }
  const lot = state.lots.find((held) => held.slot === fill.slot);
  if (!lot) return;
  closeLotPart(state, lot, Math.min(fill.qty, lot.qty), fill, fee);
  if (lot.qty <= EPSILON) state.lots.splice(state.lots.indexOf(lot), 1);
}

function fillNet(state: SimState, fill: Fill, fee: number): void {
  const { qty, price } = fill;
  const lot = state.lots[0];
  if (!lot) {
    state.lots = [newLot(state, fill, qty, fee)];
    return;
  }

  if (lot.side === sideOpenedBy(fill)) {
    const total = roundTo(lot.qty + qty, state.sizeDigits);
    lot.entry = (lot.entry * lot.qty + price * qty) / total;
    lot.qty = total;
    lot.entryFee += fee;
    return;
  }

  const closed = Math.min(qty, lot.qty);
  closeLotPart(state, lot, closed, fill, (fee * closed) / qty);
  const reversed = roundTo(qty - closed, state.sizeDigits);
  if (reversed > EPSILON) {
    state.lots = [newLot(state, fill, reversed, (fee * reversed) / qty)];
  } else if (lot.qty <= EPSILON) {
    state.lots = [];
  }
}

function newLot(state: SimState, fill: Fill, qty: number, entryFee: number): SimLot {
  const { price: entry, time: opened, slot } = fill;
  const id = state.nextId;
  state.nextId += 1;
  return { id, side: sideOpenedBy(fill), qty, entry, opened, entryFee, slot };
}

function sideOpenedBy(fill: Fill): SimLot["side"] {
  return fill.side === "buy" ? "long" : "short";
}

function closeLotPart(
  state: SimState,
  lot: SimLot,
  qty: number,
  { price, time }: Fill,
  exitFee: number,
): void {
  const { side, opened, entry } = lot;
  const entryFee = (lot.entryFee * qty) / lot.qty;
  const gross = (side === "long" ? price - entry : entry - price) * qty;
  const pnlQuote = gross - entryFee - exitFee;
  state.cash += gross;
  state.realizedQuote += pnlQuote;
  state.tradeCount += 1;
  if (pnlQuote > 0) state.wins += 1;
  pushCapped(
    state.trades,
    { side, opened, closed: time, entry, exit: price, qty, pnlQuote },
    KEPT_TRADES,
  );
  lot.qty = roundTo(lot.qty - qty, state.sizeDigits);
  lot.entryFee -= entryFee;
}
