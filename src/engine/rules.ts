import type { PriceBar } from "../market/bars/candle";
import { breakoutBar, breakoutFilled } from "./breakout";
import type { EngineId } from "./catalog";
import { dcaBar, dcaFilled } from "./dca";
import type { Fill } from "./fills";
import { gridBar, gridFilled } from "./grid";
import type { SimState } from "./state";
import { trendBar, trendFilled } from "./trend";

/** What an engine does at a bar's close and after each of its fills: it only queues intents. */
interface EngineRules {
  onBar(state: SimState, bar: PriceBar, trading: boolean): void;
  onFilled(state: SimState, fill: Fill, orderId: number | null): void;
}

export const RULES: Record<EngineId, EngineRules> = {
  grid: { onBar: gridBar, onFilled: gridFilled },
  dca: { onBar: dcaBar, onFilled: dcaFilled },
  trend: { onBar: trendBar, onFilled: trendFilled },
  breakout: { onBar: breakoutBar, onFilled: breakoutFilled },
};
