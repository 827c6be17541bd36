import type { PriceBar } from "../market/bars/candle";
import type { EngineParams } from "./catalog";
import type { PositionSide } from "./state";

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
