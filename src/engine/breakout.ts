import type { PriceBar } from "../market/bars/candle";
import type { Fill } from "./fills";
import { allowsEntry, type EntryPlan, goFlat, qtyFor, submitStop } from "./orders";
import { pushCapped } from "./pushCapped";
import { EPSILON, netPosition, type SimState } from "./state";

/** Follows a close beyond the channel of recent bars, leaves at a shorter channel's other side. */
export function breakoutBar(state: SimState, bar: PriceBar): void {
  const { memory, params } = state;
  const length = Math.round(params.lookbackBars ?? 0);
  memory.highs ??= [];
  memory.lows ??= [];
  if (length > 0 && memory.highs.length === length) {
    decide(state, bar.close, memory.highs, memory.lows);
  }
  pushCapped(memory.highs, bar.high, length);
  pushCapped(memory.lows, bar.low, length);
}

/** An entry is protected by a stop a fixed percentage away. */
export function breakoutFilled(state: SimState, { side, qty, price, tag }: Fill): void {
  if (tag === "entry") submitStop(state, side, qty, breakoutEntry(state).stopFrom(side, price));
}

/** How a position would be opened now. */
export function breakoutEntry({ params }: SimState): EntryPlan {
  const distance = (params.stopLossPct ?? 0) / 100;
  return {
    tag: "entry",
    stopFrom: (side, price) => price * (side === "buy" ? 1 - distance : 1 + distance),
  };
}

function decide(state: SimState, close: number, highs: number[], lows: number[]): void {
  const net = netPosition(state);
  const exitBars = Math.max(2, Math.floor(highs.length / 2));
  if (net > EPSILON) {
    if (close < Math.min(...lows.slice(-exitBars))) goFlat(state);
    return;
  }
  if (net < -EPSILON) {
    if (close > Math.max(...highs.slice(-exitBars))) goFlat(state);
    return;
  }

  const buffer = (state.params.breakoutBufferPct ?? 0) / 100;
  const qty = qtyFor(state, state.investmentQuote, close);
  const side =
    close > Math.max(...highs) * (1 + buffer)
      ? "buy"
      : close < Math.min(...lows) * (1 - buffer)
        ? "sell"
        : null;
  if (qty && side && allowsEntry(state, side)) {
    state.pending.push({ k: "market", side, qty, tag: "entry" });
  }
}
