import { BAR_SECONDS } from "../market/bars/timeframes";
import type { EngineId, EngineParams } from "./catalog";

export const ENGINE_TIMEFRAMES = ["M15", "M30", "H1", "H4", "D1"] as const;

export type EngineTimeframe = (typeof ENGINE_TIMEFRAMES)[number];

/** The bars an engine runs on: for a trend those nearest to its own timeframe. */
export function engineTimeframe(engine: EngineId, params: EngineParams): EngineTimeframe {
  return engine === "trend" ? timeframeLabel(params.timeframeMinutes || 60) : "H1";
}

/** The timeframe nearest to some minutes, the shorter one on a tie. */
export function timeframeLabel(minutes: number): EngineTimeframe {
  const distance = (timeframe: EngineTimeframe) => Math.abs(BAR_SECONDS[timeframe] - minutes * 60);
  return ENGINE_TIMEFRAMES.reduce((best, next) => (distance(next) < distance(best) ? next : best));
}
