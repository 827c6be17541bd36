import { FIT_ENGINES, type Regime } from "../../market/regime/regime";

export const ENGINE_IDS = FIT_ENGINES;
export type EngineId = (typeof ENGINE_IDS)[number];

export type RiskLabel = "low" | "medium" | "high";
export type StyleLabel = "range" | "accumulate" | "trend" | "momentum";

/** An engine's parameters by name. */
export type EngineParams = Record<string, number>;

export const TRAITS: Record<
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
