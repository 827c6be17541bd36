import { presetIdOf } from "../../backtest/backtestRow";
import type { StrategyBacktest, TierSummary } from "../../backtest/strategyBacktest";
import { ENGINE_IDS, type EngineId, type Tier } from "../../engine/catalog";
import { byText, highestFirst, inTurn, lowestFirst } from "../../platform/sorting";

/** An official preset with a return on at least one market. */
export interface RankedPreset {
  engine: EngineId;
  tier: Tier;
  summary: TierSummary;
  best: NonNullable<TierSummary["best"]>;
}

const presetOrder = inTurn<RankedPreset>(
  highestFirst(({ summary }) => summary.medianReturnPct),
  lowestFirst(({ summary }) => summary.worstDrawdownPct),
  byText(({ engine, tier }) => presetIdOf(engine, tier)),
);

/** The best presets, the best first. */
export function rankPresets(backtest: StrategyBacktest, limit: number): RankedPreset[] {
  return ENGINE_IDS.flatMap((engine) =>
    backtest.summaries[engine].flatMap((summary) => {
      const { tier, best } = summary;
      return best ? [{ engine, tier, summary, best }] : [];
    }),
  )
    .sort(presetOrder)
    .slice(0, limit);
}
