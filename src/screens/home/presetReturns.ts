import type { StrategyBacktest } from "../../backtest/strategyBacktest";
import type { EngineId, Tier } from "../../engine/catalog";

/** What a preset made on one market, in percent. */
export interface PresetReturn {
  symbol: string;
  totalReturnPct: number;
}

/** A preset's markets that have a return, the best first. */
export function presetReturns(
  { markets }: StrategyBacktest,
  engine: EngineId,
  tier: Tier,
): PresetReturn[] {
  return markets[engine][tier].flatMap(({ symbol, totalReturnPct }) =>
    totalReturnPct === null ? [] : [{ symbol, totalReturnPct }],
  );
}
