import type { EngineId, EngineParams } from "../catalog";

export const BAR_SECONDS = { M15: 900, M30: 1800, H1: 3600, H4: 14_400, D1: 86_400 };

export type EngineTimeframe = keyof typeof BAR_SECONDS;

export const ENGINE_TIMEFRAMES = Object.keys(BAR_SECONDS) as EngineTimeframe[];

/** The bars an engine runs on: for a trend those nearest to its own timeframe. */
export function engineTimeframe(engine: EngineId, params: EngineParams): EngineTimeframe {
  return engine === "trend" ? timeframeLabel(params.timeframeMinutes || 60) : "H1";
}

/** The timeframe nearest to some minutes, the shorter one on a tie. */
export function timeframeLabel(minutes: number): EngineTimeframe {
  const distance = (timeframe: EngineTimeframe) => Math.abs(BAR_SECONDS[timeframe] - minutes * 60);
  return ENGINE_TIMEFRAMES.reduce((best, next) => (distance(next) < distance(best) ? next : best));
}
