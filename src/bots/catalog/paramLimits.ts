/** What a parameter of an engine may be. */
export interface ParamLimit {
  min: number;
  max: number;
  /** How far one press of a control moves it. */
  step: number;
  /** Whole numbers only. */
  integer?: true;
  /** Without it a bot never trades, or never wins. */
  vital?: true;
}

export type ParamKey = keyof typeof LIMITS;

const LIMITS = {
  gridCount: { min: 5, max: 100, step: 1, integer: true, vital: true },
  bandPct: { min: 0.5, max: 30, step: 0.1 },

  baseOrder: { min: 10, max: 10_000, step: 10 },
  safetyOrder: { min: 10, max: 20_000, step: 10 },
  safetyOrderCount: { min: 1, max: 20, step: 1, integer: true },
  priceDeviationPct: { min: 0.6, max: 10, step: 0.1 },
  takeProfitPct: { min: 0.6, max: 20, step: 0.1, vital: true },

  timeframeMinutes: { min: 15, max: 1440, step: 15, integer: true },
  fastMa: { min: 5, max: 50, step: 1, integer: true, vital: true },
  slowMa: { min: 20, max: 200, step: 1, integer: true, vital: true },
  atrStopMultiplier: { min: 1, max: 5, step: 0.1 },

  lookbackBars: { min: 10, max: 100, step: 1, integer: true, vital: true },
  breakoutBufferPct: { min: 0.1, max: 2, step: 0.05 },
  stopLossPct: { min: 0.6, max: 10, step: 0.1 },

  investment: { min: 100, max: 100_000, step: 100 },
} as const satisfies Record<string, ParamLimit>;

/**
 * Every parameter that means the same wherever it is set. The prices of a grid aren't here: what
 * they may be depends on the market.
 */
export const PARAM_LIMITS: Record<ParamKey, ParamLimit> = LIMITS;

/** Whether a bot with this value can ever trade and win, be it within the usual limits or not. */
export function isWorkable({ vital, integer }: ParamLimit, value: number): boolean {
  return !vital || (integer ? value >= 1 : value > 0);
}
