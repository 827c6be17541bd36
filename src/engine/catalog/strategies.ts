import type { Regime } from "../../market/regime/regime";
import { ENGINE_IDS, type EngineId, type RiskLabel, type StyleLabel, TRAITS } from "./engines";
import type { ParamKey } from "./params";
import { type Preset, presetsFor } from "./presets";

interface StrategyDef {
  id: EngineId;
  nameKey: `strategy.${EngineId}.name`;
  descriptionKey: `strategy.${EngineId}.desc`;
  riskLabel: RiskLabel;
  styleLabel: StyleLabel;
  /** What a new bot can be told, in the order of its form. */
  paramSchema: readonly ParamKey[];
}

interface StrategyCatalogRow {
  id: EngineId;
  descriptionKey: StrategyDef["descriptionKey"];
  bestRegimes: Regime[];
  riskLabel: RiskLabel;
  styleLabel: StyleLabel;
  presets: Preset[];
}

const PARAM_SCHEMAS: Record<EngineId, ParamKey[]> = {
  grid: ["upperPrice", "lowerPrice", "gridCount"],
  dca: ["baseOrder", "safetyOrder", "priceDeviationPct", "safetyOrderCount", "takeProfitPct"],
  trend: ["timeframeMinutes", "fastMa", "slowMa", "atrStopMultiplier"],
  breakout: ["lookbackBars", "breakoutBufferPct", "stopLossPct"],
};

export const STRATEGIES: StrategyDef[] = ENGINE_IDS.map((id) => ({
  id,
  nameKey: `strategy.${id}.name`,
  descriptionKey: `strategy.${id}.desc`,
  riskLabel: TRAITS[id].riskLabel,
  styleLabel: TRAITS[id].styleLabel,
  paramSchema: [...PARAM_SCHEMAS[id], "investment"],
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
