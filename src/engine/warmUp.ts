import type { PriceBar } from "../market/bars/candle";
import { warmupBars } from "./engineParams";
import type { SimState } from "./state";
import { stepBar } from "./stepBar";

/** Shows a new simulation what it has to know of the bars before its first. */
export function warmUp(state: SimState, before: PriceBar[]): void {
  const count = warmupBars(state.engine, state.params) + 2;
  for (const bar of before.slice(-count)) {
    stepBar(state, bar, { trading: false, recordEquity: false });
  }
}
