import { type EngineId, type EngineParams, presetsFor, type Tier } from "../../engine/catalog";
import type { EngineTimeframe } from "../../engine/engineTimeframe";
import type { CanonicalSymbol } from "../../market/symbols";
import type { BacktestSource } from "../datasets";
import {
  type CustomRequest,
  checkCustomRequest,
  isAllowedParam,
  trendTimeframe,
} from "./checkCustomRequest";
import { CUSTOM_INVESTMENT, customDefaults } from "./customLimits";

/** What an engine is tested on. */
export interface CustomSetup {
  symbol: CanonicalSymbol;
  source: BacktestSource;
  /** For every engine but trend, whose settings say it. */
  timeframe: EngineTimeframe;
  /** Null is all stored history. */
  days: number | null;
}

interface CheckedForm {
  /** Null while something is wrong. */
  request: CustomRequest | null;
  /** Null where a trend engine's setting stands for none. */
  timeframe: EngineTimeframe | null;
  /** The settings at fault. */
  marked: readonly string[];
  problem: "customBacktest.outOfRange" | "customBacktest.fastBelowSlow" | null;
}

export function presetValues(engine: EngineId, tier: Tier): EngineParams {
  const preset = presetsFor(engine).find((candidate) => candidate.tier === tier);
  return customDefaults(engine, preset?.params);
}

export function checkForm(engine: EngineId, setup: CustomSetup, values: EngineParams): CheckedForm {
  const params: EngineParams = { ...values, investment: CUSTOM_INVESTMENT };
  const timeframe = engine === "trend" ? trendTimeframe(params.timeframeMinutes) : setup.timeframe;
  const check = checkCustomRequest({ ...setup, engine, params, timeframe });
  if (check.ok) return { request: check.request, timeframe, marked: [], problem: null };

  const { field } = check;
  const isOrder = field === "fastMa" && isAllowedParam(engine, field, params.fastMa);
  return {
    request: null,
    timeframe,
    marked: isOrder ? ["fastMa", "slowMa"] : field ? [field] : [],
    problem: isOrder ? "customBacktest.fastBelowSlow" : field ? "customBacktest.outOfRange" : null,
  };
}
