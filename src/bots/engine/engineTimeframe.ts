import type { EngineId, EngineParams } from "../catalog";

export const BAR_SECONDS = { M15: 900, M30: 1800, H1: 3600, H4: 14_400, D1: 86_400 };

export type EngineTimeframe = keyof typeof BAR_SECONDS;

const TIMEFRAMES = Object.keys(BAR_SECONDS) as EngineTimeframe[];

/** The bars an engine runs on: for a trend the timeframe nearest to its own, the shorter on a tie. */
export function engineTimeframe(engine: EngineId, params: EngineParams): EngineTimeframe {
  if (engine !== "trend") return "H1";
  const seconds = (params.timeframeMinutes || 60) * 60;
  const distance = (timeframe: EngineTimeframe) => Math.abs(BAR_SECONDS[timeframe] - seconds);
  return TIMEFRAMES.reduce((best, next) => (distance(next) < distance(best) ? next : best));
}
