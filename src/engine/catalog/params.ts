import type { MessageCatalog } from "../../messages/catalogs";

/** What a parameter of an engine is called, what it counts, and what it may be. */
export interface ParamSpec {
  /** Its name among the texts of `strategy.param`. */
  label: keyof MessageCatalog["strategy"]["param"];
  unit: "price" | "count" | "pct" | "minutes" | "bars" | "atr" | "usd";
  min: number;
  max: number;
  /** Whole numbers only. */
  integer?: true;
  /** Without it a bot never trades, or never wins. */
  vital?: true;
}

const SPECS = {
  // What the bounds of a grid may be depends on the market.
  upperPrice: { label: "upperPrice", unit: "price", min: 0, max: 1e9 },
  lowerPrice: { label: "lowerPrice", unit: "price", min: 0, max: 1e9 },
  gridCount: { label: "gridCount", unit: "count", min: 5, max: 100, integer: true, vital: true },
  bandPct: { label: "bandPct", unit: "pct", min: 0.5, max: 30 },

  // Weights: the engine spreads the whole capital over the orders.
  baseOrder: { label: "baseOrder", unit: "count", min: 10, max: 10_000 },
  safetyOrder: { label: "safetyOrder", unit: "count", min: 10, max: 20_000 },
  safetyOrderCount: { label: "safetyOrderCount", unit: "count", min: 1, max: 20, integer: true },
  priceDeviationPct: { label: "priceDeviation", unit: "pct", min: 0.6, max: 10 },
  takeProfitPct: { label: "takeProfit", unit: "pct", min: 0.6, max: 20, vital: true },

  timeframeMinutes: { label: "timeframe", unit: "minutes", min: 15, max: 1440, integer: true },
  fastMa: { label: "fastMa", unit: "bars", min: 5, max: 50, integer: true, vital: true },
  slowMa: { label: "slowMa", unit: "bars", min: 20, max: 200, integer: true, vital: true },
  atrStopMultiplier: { label: "atrStop", unit: "atr", min: 1, max: 5 },

  lookbackBars: {
    label: "lookbackBars",
    unit: "bars",
    min: 10,
    max: 100,
    integer: true,
    vital: true,
  },
  breakoutBufferPct: { label: "breakoutBuffer", unit: "pct", min: 0.1, max: 2 },
  stopLossPct: { label: "stopLoss", unit: "pct", min: 0.6, max: 10 },

  investment: { label: "investment", unit: "usd", min: 100, max: 100_000 },
} as const satisfies Record<string, ParamSpec>;

export type ParamKey = keyof typeof SPECS;

/**
 * Every parameter of the engines. Pages show those in `PARAM_SCHEMAS` (new bot), `CUSTOM_FIELDS` (custom
 * backtest), `PILOT_PARAMS` (practice run) and `FRAME_PARAMS` (elsewhere).
 */
export const PARAMS: Record<ParamKey, ParamSpec> = SPECS;

/** Whether a bot with this value can ever trade and win, be it within the usual limits or not. */
export function isWorkable(key: ParamKey, value: number): boolean {
  const { vital, integer } = PARAMS[key];
  return !vital || (integer ? value >= 1 : value > 0);
}
