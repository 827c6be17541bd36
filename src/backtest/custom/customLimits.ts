import type { EngineId, EngineParams } from "../../bots/catalog";
import { asNumber } from "../../platform/fields";

/** The capital of every custom backtest, USD. */
export const CUSTOM_INVESTMENT = 1000;

/** The periods on offer, in days; null is all stored history. */
export const CUSTOM_PERIODS = [30, 90, 180, 365, 1095, 1825, null] as const;
export const CUSTOM_MIN_DAYS = 7;
export const CUSTOM_MAX_DAYS = 9000;

interface ParamLimit {
  key: string;
  min: number;
  max: number;
  /** Whole numbers only. */
  integer: boolean;
}

const whole = (key: string, min: number, max: number) => ({ key, min, max, integer: true });
const decimal = (key: string, min: number, max: number) => ({ key, min, max, integer: false });
const investment = decimal("investment", 100, 100_000);

/** Everything that a request has to say of an engine. */
export const CUSTOM_LIMITS: Record<EngineId, ParamLimit[]> = {
  grid: [whole("gridCount", 5, 100), decimal("bandPct", 0.5, 30), investment],
  dca: [
    decimal("baseOrder", 10, 10_000),
    decimal("safetyOrder", 10, 20_000),
    decimal("priceDeviationPct", 0.6, 10),
    whole("safetyOrderCount", 1, 20),
    decimal("takeProfitPct", 0.6, 20),
    investment,
  ],
  trend: [
    whole("timeframeMinutes", 15, 1440),
    whole("fastMa", 5, 50),
    whole("slowMa", 20, 200),
    decimal("atrStopMultiplier", 1, 5),
    investment,
  ],
  breakout: [
    whole("lookbackBars", 10, 100),
    decimal("breakoutBufferPct", 0.1, 2),
    decimal("stopLossPct", 0.6, 10),
    investment,
  ],
};

/** What the form lets the user set, in its order. */
export const CUSTOM_FIELDS = {
  grid: ["bandPct", "gridCount"],
  dca: ["baseOrder", "safetyOrder", "safetyOrderCount", "priceDeviationPct", "takeProfitPct"],
  trend: ["timeframeMinutes", "fastMa", "slowMa", "atrStopMultiplier"],
  breakout: ["lookbackBars", "breakoutBufferPct", "stopLossPct"],
} as const satisfies Record<EngineId, readonly string[]>;

export function limitOf(engine: EngineId, key: string): ParamLimit | undefined {
  return CUSTOM_LIMITS[engine].find((limit) => limit.key === key);
}

/** What the form starts from: a preset's values, and the least allowed one where it has none. */
export function customDefaults(engine: EngineId, preset: EngineParams = {}): EngineParams {
  const values = CUSTOM_FIELDS[engine].map((key) => [
    key,
    asNumber(preset[key]) ?? limitOf(engine, key)?.min,
  ]);
  return Object.fromEntries(values);
}
