import { contractOf } from "../market/symbols";
import { asPositive } from "../platform/fields";
import type { EngineId, EngineParams } from "./catalog";
import { minGridStep } from "./minGridStep";

export type EngineParamsProblem = "gridRange" | "gridSpacing" | "maOrder" | "dcaOrders";

interface ParamsContext {
  symbol: string;
  price: number | null;
  spread: number | null;
}

/** Why an engine can't run with these parameters, or null. */
export function engineParamsProblem(
  engine: EngineId,
  params: EngineParams,
  context?: ParamsContext,
): EngineParamsProblem | null {
  switch (engine) {
    case "grid":
      return gridProblem(params, context);
    case "trend": {
      const { fastMa = Number.NaN, slowMa = Number.NaN } = params;
      return fastMa < slowMa ? null : "maOrder";
    }
    case "dca": {
      const { baseOrder = 0, safetyOrder = 0, safetyOrderCount = 0 } = params;
      return baseOrder > 0 && safetyOrder > 0 && safetyOrderCount >= 1 ? null : "dcaOrders";
    }
    case "breakout":
      return null;
  }
}

function gridProblem(params: EngineParams, context?: ParamsContext): EngineParamsProblem | null {
  const { upperPrice = 0, lowerPrice = 0, bandPct = 0, gridCount = 0 } = params;
  const ranged = upperPrice > 0 && lowerPrice > 0;
  if (ranged ? upperPrice <= lowerPrice : !(bandPct > 0)) return "gridRange";
  if (!context) return null;

  const width = ranged ? upperPrice - lowerPrice : (2 * (context.price ?? 0) * bandPct) / 100;
  if (!(width > 0)) return null;
  const contract = contractOf(context.symbol);
  const spread = asPositive(context.spread) ?? contract.spread;
  const step = width / Math.max(1, Math.round(gridCount));
  return step < minGridStep(spread, contract.priceDecimals) ? "gridSpacing" : null;
}

/** Bars an engine must have seen before it can act. */
export function warmupBars(engine: EngineId, params: EngineParams): number {
  if (engine === "trend") return Math.max(params.slowMa || 50, 15) + 1;
  if (engine === "breakout") return params.lookbackBars || 20;
  return 0;
}
