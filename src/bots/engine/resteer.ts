import type { PriceBar } from "../../market/candle";
import type { EngineId, EngineParams } from "../catalog";
import { breakoutEntry } from "./breakout";
import { restateEquity } from "./equity";
import { resteerDca } from "./resteerDca";
import { resteerGrid } from "./resteerGrid";
import { resteerPosition } from "./resteerPosition";
import { settlePending } from "./settlePending";
import type { PositionSide, SimState } from "./state";
import { trendEntry } from "./trend";

/** New settings of a simulation, and the moment from which they hold. */
export interface NewCourse {
  params: EngineParams;
  investmentQuote: number;
  price: number;
  time: number;
  /** Bars that the simulation has seen, up to the newest. */
  seen: PriceBar[];
  /** A position to open at once; a grid and a DCA engine open their own. */
  entry?: PositionSide;
}

const RESTEER: Record<EngineId, (state: SimState, course: NewCourse) => void> = {
  grid: resteerGrid,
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
