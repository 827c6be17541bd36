import type { Regime } from "../market/regime";
import type { MessageCatalog } from "../messages/catalogs";
import { roundTo } from "../platform/roundTo";

export const ENGINE_IDS = ["grid", "dca", "trend", "breakout"] as const;
export type EngineId = (typeof ENGINE_IDS)[number];

export const TIERS = ["conservative", "balanced", "aggressive"] as const;
export type Tier = (typeof TIERS)[number];

/** What a form offers; "custom" stands for parameters of the user's own. */
export const FORM_TIERS = [...TIERS, "custom"] as const;
export type FormTier = (typeof FORM_TIERS)[number];

export type RiskLabel = "low" | "medium" | "high";
export type StyleLabel = "range" | "accumulate" | "trend" | "momentum";

/** An engine's parameters by name. */
export type EngineParams = Record<string, number>;

/** Capital of every preset, USD. */
export const DEFAULT_INVESTMENT = 1000;

/** The highest risk levels that count as low and as medium. */
export const RISK_BANDS = { lowMax: 3, mediumMax: 7 };

type ParamLabel = keyof MessageCatalog["strategy"]["param"];

export interface ParamSpec {
  key: string;
  labelKey: `strategy.param.${ParamLabel}`;
  unit?: "USD" | "USDT" | "%" | "m";
  min: number;
  max: number;
  step: number;
}

export interface StrategyDef {
  id: EngineId;
  nameKey: `strategy.${EngineId}.name`;
  descriptionKey: `strategy.${EngineId}.desc`;
  riskLabel: RiskLabel;
  styleLabel: StyleLabel;
  paramSchema: ParamSpec[];
}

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

export interface StrategyCatalogRow {
  id: EngineId;
  descriptionKey: StrategyDef["descriptionKey"];
  bestRegimes: Regime[];
  riskLabel: RiskLabel;
  styleLabel: StyleLabel;
  presets: Preset[];
}

const TRAITS: Record<
  EngineId,
  { riskLabel: RiskLabel; styleLabel: StyleLabel; bestRegimes: Regime[] }
> = {
  grid: { riskLabel: "medium", styleLabel: "range", bestRegimes: ["ranging"] },
  dca: {
    riskLabel: "medium",
    styleLabel: "accumulate",
    bestRegimes: ["ranging", "trending_down"],
  },
  trend: {
    riskLabel: "medium",
    styleLabel: "trend",
    bestRegimes: ["trending_up", "trending_down"],
  },
  breakout: {
    riskLabel: "high",
    styleLabel: "momentum",
    bestRegimes: ["breakout", "high_volatility"],
  },
};

const PARAM_SCHEMAS: Record<EngineId, ParamSpec[]> = {
  grid: [
    param("upperPrice", "upperPrice", 2000, 3000, 1, "USD"),
    param("lowerPrice", "lowerPrice", 1500, 2500, 1, "USD"),
    param("gridCount", "gridCount", 5, 100, 1),
  ],
  dca: [
    param("baseOrder", "baseOrder", 10, 10_000, 10, "USDT"),
    param("safetyOrder", "safetyOrder", 10, 20_000, 10, "USDT"),
    param("priceDeviationPct", "priceDeviation", 0.6, 10, 0.1, "%"),
    param("safetyOrderCount", "safetyOrderCount", 1, 20, 1),
    param("takeProfitPct", "takeProfit", 0.6, 20, 0.1, "%"),
  ],
  trend: [
    param("timeframeMinutes", "timeframe", 15, 1440, 15, "m"),
    param("fastMa", "fastMa", 5, 50, 1),
    param("slowMa", "slowMa", 20, 200, 1),
    param("atrStopMultiplier", "atrStop", 1, 5, 0.1),
  ],
  breakout: [
    param("lookbackBars", "lookbackBars", 10, 100, 1),
    param("breakoutBufferPct", "breakoutBuffer", 0.1, 2, 0.05, "%"),
    param("stopLossPct", "stopLoss", 0.6, 10, 0.1, "%"),
  ],
};

const PRESET_PARAMS: Record<EngineId, Record<Tier, EngineParams>> = {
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

export const STRATEGIES: StrategyDef[] = ENGINE_IDS.map((id) => ({
  id,
  nameKey: `strategy.${id}.name`,
  descriptionKey: `strategy.${id}.desc`,
  riskLabel: TRAITS[id].riskLabel,
  styleLabel: TRAITS[id].styleLabel,
  paramSchema: [...PARAM_SCHEMAS[id], param("investment", "investment", 100, 100_000, 100, "USDT")],
}));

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

export function strategyCatalog(): StrategyCatalogRow[] {
  return STRATEGIES.map(({ id, descriptionKey, riskLabel, styleLabel }) => ({
    id,
    descriptionKey,
    bestRegimes: TRAITS[id].bestRegimes,
    riskLabel,
    styleLabel,
    presets: presetsFor(id),
  }));
}

/** The bounds of a grid that reaches some percent to either side of a price. */
export function gridBounds(price: number, bandPct: number, decimals: number) {
  return {
    lowerPrice: roundTo(price * (1 - bandPct / 100), decimals),
    upperPrice: roundTo(price * (1 + bandPct / 100), decimals),
  };
}

function param(
  key: string,
  label: ParamLabel,
  min: number,
  max: number,
  step: number,
  unit?: ParamSpec["unit"],
): ParamSpec {
  return { key, labelKey: `strategy.param.${label}`, ...(unit && { unit }), min, max, step };
}
