import {
  type EngineId,
  type EngineParams,
  gridBounds,
  PARAMS,
  type ParamKey,
  PRESET_PARAMS,
  type Tier,
} from "../engine/catalog";
import { type EngineParamsProblem, engineParamsProblem } from "../engine/engineParams";
import type { PilotBias, PilotSteering, SteeringChange } from "./pilotSession";

/**
 * What can be steered of each engine, in display order. A stored run that lacks one of them is lost: when
 * you add one, give older runs a value in `asPilotSession`.
 */
export const PILOT_PARAMS = {
  grid: ["lowerPrice", "upperPrice", "gridCount"],
  dca: ["baseOrder", "safetyOrder", "safetyOrderCount", "priceDeviationPct", "takeProfitPct"],
  trend: ["fastMa", "slowMa", "atrStopMultiplier"],
  breakout: ["lookbackBars", "breakoutBufferPct", "stopLossPct"],
} as const satisfies Record<EngineId, readonly ParamKey[]>;

/** Engines that can sell short, and so be kept to one direction. */
export const BIAS_ENGINES: readonly EngineId[] = ["trend", "breakout"];

const MIN_EXPOSURE_PCT = 10;
const MAX_EXPOSURE_PCT = 100;

const BIAS_SIGN: Record<PilotBias, number> = { long: 1, short: -1, both: 0 };

type SteeringProblem = EngineParamsProblem | "exposure";

/** What a run of a preset starts from. A grid lies around the price; without one it has no range. */
export function presetSteering(
  engine: EngineId,
  tier: Tier,
  price: number | null,
  decimals: number,
): PilotSteering {
  const { timeframeMinutes, bandPct, ...params } = PRESET_PARAMS[engine][tier];
  const range = bandPct ? gridBounds(price ?? Number.NaN, bandPct, decimals) : {};
  const bias = BIAS_ENGINES.includes(engine) ? "both" : "long";
  return { params: { ...params, ...range }, bias, exposurePct: MAX_EXPOSURE_PCT };
}

/** A steering with every value inside its limits. */
export function clampSteering(engine: EngineId, steering: PilotSteering): PilotSteering {
  const { bias, exposurePct } = steering;
  const params = { ...steering.params };
  for (const key of PILOT_PARAMS[engine]) {
    const value = params[key];
    if (value !== undefined) params[key] = clampParam(key, value);
  }
  const exposure = Number.isFinite(exposurePct) ? Math.round(exposurePct) : MAX_EXPOSURE_PCT;
  return {
    params,
    bias: BIAS_ENGINES.includes(engine) ? bias : "long",
    exposurePct: Math.min(MAX_EXPOSURE_PCT, Math.max(MIN_EXPOSURE_PCT, exposure)),
  };
}

/** What is no number counts as the least. */
export function clampParam(key: ParamKey, value: number): number {
  const { min, max, integer } = PARAMS[key];
  if (!Number.isFinite(value)) return min;
  const within = Math.min(max, Math.max(min, value));
  return integer ? Math.round(within) : within;
}

/** Why an engine can't run with a clamped steering, or null. */
export function steeringProblem(
  engine: EngineId,
  { params, exposurePct }: PilotSteering,
  symbol: string,
): SteeringProblem | null {
  if (!(exposurePct >= MIN_EXPOSURE_PCT && exposurePct <= MAX_EXPOSURE_PCT)) return "exposure";
  // Unlike a bot's, the grid of a practice run can't lay itself around the first price.
  const own = { ...params, bandPct: 0 };
  return engineParamsProblem(engine, own, { symbol, price: null, spread: null });
}

/** What a new steering changes, its parameters first. */
export function steeringChanges(from: PilotSteering, to: PilotSteering): SteeringChange[] {
  const changes: SteeringChange[] = [];
  const compare = (key: string, old: number | string = "", next?: number | string) => {
    if (next !== undefined && next !== old) changes.push({ key, from: old, to: next });
  };
  for (const key of Object.keys({ ...from.params, ...to.params })) {
    compare(key, from.params[key], to.params[key]);
  }
  compare("bias", from.bias, to.bias);
  compare("exposurePct", from.exposurePct, to.exposurePct);
  return changes;
}

/** The parameters of the simulation that a steering asks for. */
export function engineParams(engine: EngineId, { params, bias }: PilotSteering): EngineParams {
  return BIAS_ENGINES.includes(engine) ? { ...params, pilotBias: BIAS_SIGN[bias] } : { ...params };
}
