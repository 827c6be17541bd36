import type { PriceBar } from "../market/bars/candle";
import { markEquity } from "./equity";
import { matchBar, reachOf } from "./matching";
import { RULES } from "./rules";
import { settlePending } from "./settlePending";
import type { SimState } from "./state";

interface StepOptions {
  /** Orders may fill and rules may queue. */
  trading: boolean;
  recordEquity: boolean;
  /** Stamped on the bar's fills in place of its open time. */
  fillTime?: number;
}

/** Moves a simulation forward by one closed bar; a bar it has already seen changes nothing. */
export function stepBar(state: SimState, bar: PriceBar, options: StepOptions): void {
  const { trading, recordEquity, fillTime = bar.time } = options;
  if (state.lastBarTime !== null && bar.time <= state.lastBarTime) return;
  state.feeRate ??= bar.close > 0 ? state.halfSpread / bar.close : 0;

  // What joins the book on the way can't be filled before the next bar, so one look at it is enough.
  const reach = trading && reachOf(state, bar.low, bar.high);
  if (reach) matchBar(state, reach, bar, fillTime);
  RULES[state.engine].onBar(state, bar, trading);
  if (reach) settlePending(state, bar.close, fillTime, reach);
  else state.pending = [];

  state.last = bar.close;
  state.lastBarTime = bar.time;
  if (recordEquity) markEquity(state, bar.time, bar.close);
}
