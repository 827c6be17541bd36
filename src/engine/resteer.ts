import { breakoutEntry } from "./breakout";
import type { EngineId } from "./catalog";
import { restateEquity } from "./equity";
import { gridRebuild } from "./gridRebuild";
import type { NewCourse } from "./newCourse";
import { resteerDca } from "./resteerDca";
import { resteerPosition } from "./resteerPosition";
import { settlePending } from "./settlePending";
import type { SimState } from "./state";
import { trendEntry } from "./trend";

const RESTEER: Record<EngineId, (state: SimState, course: NewCourse) => void> = {
  grid: gridRebuild,
  dca: resteerDca,
  trend: (state, course) => resteerPosition(state, course, trendEntry),
  breakout: (state, course) => resteerPosition(state, course, breakoutEntry),
};

/** Lets an engine go on with what it holds as if it had come so far with the new settings. */
export function resteer(state: SimState, course: NewCourse): void {
  const { params, investmentQuote, price, time } = course;
  state.params = params;
  state.investmentQuote = investmentQuote;
  state.pending = [];
  // Rounding can leave a trace of a lot that no order could sell.
  state.lots = state.lots.filter(({ qty }) => qty >= 0.5 * 10 ** -state.sizeDigits);
  RESTEER[state.engine](state, course);
  settlePending(state, price, time);
  restateEquity(state, price);
}
