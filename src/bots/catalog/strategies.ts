import type { Regime } from "../../market/regime";
import type { MessageCatalog } from "../../messages/catalogs";
import { ENGINE_IDS, type EngineId, type RiskLabel, type StyleLabel, TRAITS } from "./engines";
import { PARAM_LIMITS, type ParamLimit } from "./paramLimits";
import { type Preset, presetsFor } from "./presets";

type ParamLabel = keyof MessageCatalog["strategy"]["param"];

interface ParamSpec extends ParamLimit {
  key: string;
  labelKey: `strategy.param.${ParamLabel}`;
  unit?: "USD" | "USDT" | "%" | "m";
}

interface StrategyDef {
  id: EngineId;
  nameKey: `strategy.${EngineId}.name`;
  descriptionKey: `strategy.${EngineId}.desc`;
  riskLabel: RiskLabel;
  styleLabel: StyleLabel;
  paramSchema: ParamSpec[];
}

interface StrategyCatalogRow {
  id: EngineId;
  descriptionKey: StrategyDef["descriptionKey"];
  bestRegimes: Regime[];
  riskLabel: RiskLabel;
  styleLabel: StyleLabel;
  presets: Preset[];
}

const LIMITS = {
  ...PARAM_LIMITS,
  upperPrice: { min: 2000, max: 3000, step: 1 },
  lowerPrice: { min: 1500, max: 2500, step: 1 },
};

const PARAM_SCHEMAS: Record<EngineId, ParamSpec[]> = {
  grid: [
    param("upperPrice", "upperPrice", "USD"),
    param("lowerPrice", "lowerPrice", "USD"),
    param("gridCount", "gridCount"),
  ],
  dca: [
    param("baseOrder", "baseOrder", "USDT"),
    param("safetyOrder", "safetyOrder", "USDT"),
    param("priceDeviationPct", "priceDeviation", "%"),
    param("safetyOrderCount", "safetyOrderCount"),
    param("takeProfitPct", "takeProfit", "%"),
  ],
  trend: [
    param("timeframeMinutes", "timeframe", "m"),
    param("fastMa", "fastMa"),
    param("slowMa", "slowMa"),
    param("atrStopMultiplier", "atrStop"),
  ],
  breakout: [
    param("lookbackBars", "lookbackBars"),
    param("breakoutBufferPct", "breakoutBuffer", "%"),
    param("stopLossPct", "stopLoss", "%"),
  ],
};

export const STRATEGIES: StrategyDef[] = ENGINE_IDS.map((id) => ({
  id,
  nameKey: `strategy.${id}.name`,
  descriptionKey: `strategy.${id}.desc`,
  riskLabel: TRAITS[id].riskLabel,
  styleLabel: TRAITS[id].styleLabel,
  paramSchema: [...PARAM_SCHEMAS[id], param("investment", "investment", "USDT")],
}));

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

function param(key: keyof typeof LIMITS, label: ParamLabel, unit?: ParamSpec["unit"]): ParamSpec {
  return { key, labelKey: `strategy.param.${label}`, ...(unit && { unit }), ...LIMITS[key] };
}
