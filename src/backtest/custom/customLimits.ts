import { type EngineId, type EngineParams, PARAMS, type ParamKey } from "../../engine/catalog";
import { asNumber } from "../../platform/fields";

/** The capital of every custom backtest, USD. */
export const CUSTOM_INVESTMENT = 1000;

/** The periods on offer, in days; null is all stored history. */
export const CUSTOM_PERIODS = [30, 90, 180, 365, 1095, 1825, null] as const;
export const CUSTOM_MIN_DAYS = 7;
export const CUSTOM_MAX_DAYS = 9000;

/** What the form lets the user set, in its order. */
export const CUSTOM_FIELDS = {
  grid: ["bandPct", "gridCount"],
  dca: ["baseOrder", "safetyOrder", "safetyOrderCount", "priceDeviationPct", "takeProfitPct"],
  trend: ["timeframeMinutes", "fastMa", "slowMa", "atrStopMultiplier"],
  breakout: ["lookbackBars", "breakoutBufferPct", "stopLossPct"],
} as const satisfies Record<EngineId, readonly ParamKey[]>;

/** Everything that a request has to say of an engine. */
export function customParams(engine: EngineId): ParamKey[] {
  return [...CUSTOM_FIELDS[engine], "investment"];
}

/** What the form starts from: a preset's values, and the least allowed one where it has none. */
export function customDefaults(engine: EngineId, preset: EngineParams = {}): EngineParams {
  const values = CUSTOM_FIELDS[engine].map((key) => [
    key,
    asNumber(preset[key]) ?? PARAMS[key].min,
  ]);
  return Object.fromEntries(values);
}
