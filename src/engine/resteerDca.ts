import { dcaTakeProfit, laySafeties, splitCapital } from "./dca";
import type { NewCourse } from "./newCourse";
import { settlePending } from "./settlePending";
import type { SimState } from "./state";

/** Plans the rest of the cycle anew from its base fill; without a position the next bar begins one. */
export function resteerDca(state: SimState, { price, time }: NewCourse): void {
  const { memory, fills } = state;
  state.orders = [];
  splitCapital(state);
  memory.safetyIds = [];
  memory.tpId = null;
  const lot = state.lots[0];
  if (!lot) return;

  memory.phase = "in_cycle";
  const base = fills.map(({ tag }) => tag).lastIndexOf("base");
  const bought = base < 0 ? [] : fills.slice(base).filter(({ tag }) => tag === "safety");
  laySafeties(state, fills[base]?.price ?? lot.entry, bought.length + 1);
  // Those that the price has reached fill first: the take-profit is for the lot that they leave.
  settlePending(state, price, time);
  dcaTakeProfit(state);
}
