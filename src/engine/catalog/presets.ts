import { roundTo } from "../../platform/roundTo";
import {
  ENGINE_IDS,
  type EngineId,
  type EngineParams,
  type RiskLabel,
  type StyleLabel,
  TRAITS,
} from "./engines";

export const TIERS = ["conservative", "balanced", "aggressive"] as const;
export type Tier = (typeof TIERS)[number];

/** What a form offers; "custom" stands for parameters of the user's own. */
export const FORM_TIERS = [...TIERS, "custom"] as const;
export type FormTier = (typeof FORM_TIERS)[number];

export interface Preset {
  id: `${EngineId}-${Tier}`;
  strategyId: EngineId;
  tier: Tier;
  params: EngineParams;
  styleLabel: StyleLabel;
  riskLevel: number;
  riskLabel: RiskLabel;
  highDrawdown: boolean;
}

/** Capital of every preset, USD. */
export const DEFAULT_INVESTMENT = 1000;

/** The highest risk levels that count as low and as medium. */
export const RISK_BANDS = { lowMax: 3, mediumMax: 7 };

/** What each preset sets. A grid has a band, whose bounds depend on the price. */
export const PRESET_PARAMS: Record<EngineId, Record<Tier, EngineParams>> = {
  grid: {
    conservative: { gridCount: 30, bandPct: 2.5 },
    balanced: { gridCount: 40, bandPct: 4 },
    aggressive: { gridCount: 60, bandPct: 6 },
  },
  dca: {
    conservative: {
      baseOrder: 50,
      safetyOrder: 100,
      priceDeviationPct: 2,
      safetyOrderCount: 4,
      takeProfitPct: 1.5,
    },
    balanced: {
      baseOrder: 100,
      safetyOrder: 200,
      priceDeviationPct: 1.5,
      safetyOrderCount: 5,
      takeProfitPct: 2,
    },
    aggressive: {
      baseOrder: 200,
      safetyOrder: 400,
      priceDeviationPct: 1,
      safetyOrderCount: 7,
      takeProfitPct: 3,
    },
  },
  trend: {
    conservative: { timeframeMinutes: 60, fastMa: 20, slowMa: 50, atrStopMultiplier: 2 },
    balanced: { timeframeMinutes: 60, fastMa: 10, slowMa: 30, atrStopMultiplier: 1.5 },
    aggressive: { timeframeMinutes: 15, fastMa: 5, slowMa: 20, atrStopMultiplier: 1.2 },
  },
  breakout: {
    conservative: { lookbackBars: 40, breakoutBufferPct: 0.6, stopLossPct: 1.5 },
    balanced: { lookbackBars: 20, breakoutBufferPct: 0.3, stopLossPct: 2 },
    aggressive: { lookbackBars: 10, breakoutBufferPct: 0.15, stopLossPct: 3 },
  },
};

const TIER_RISK: Record<Tier, Pick<Preset, "riskLevel" | "riskLabel" | "highDrawdown">> = {
  conservative: { riskLevel: 2, riskLabel: "low", highDrawdown: false },
  balanced: { riskLevel: 5, riskLabel: "medium", highDrawdown: false },
  aggressive: { riskLevel: 9, riskLabel: "high", highDrawdown: true },
};

/**
 * The presets of one engine, or of all. With a price, a grid gets its bounds around it, rounded to
 * the symbol's price decimals.
 */
export function presetsFor(engine?: EngineId, price = 0, priceDecimals = 2): Preset[] {
  const engines = engine ? [engine] : ENGINE_IDS;
  return engines.flatMap((id) =>
    TIERS.map((tier) => {
      const params = PRESET_PARAMS[id][tier];
      const bounds =
        params.bandPct && price > 0 ? gridBounds(price, params.bandPct, priceDecimals) : {};
      return {
        id: `${id}-${tier}` as const,
        strategyId: id,
        tier,
        params: { ...params, investment: DEFAULT_INVESTMENT, ...bounds },
        styleLabel: TRAITS[id].styleLabel,
        ...TIER_RISK[tier],
      };
    }),
  );
}

/** The bounds of a grid that reaches some percent to either side of a price. */
export function gridBounds(price: number, bandPct: number, decimals: number) {
  return {
    lowerPrice: roundTo(price * (1 - bandPct / 100), decimals),
    upperPrice: roundTo(price * (1 + bandPct / 100), decimals),
  };
}
