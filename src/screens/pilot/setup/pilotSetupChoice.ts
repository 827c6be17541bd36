import type { Tier } from "../../../engine/catalog";
import type { EngineTimeframe } from "../../../engine/engineTimeframe";
import type { CanonicalSymbol } from "../../../market/symbols";

/** What a new run is to trade. */
export interface PilotSetupChoice {
  symbol: CanonicalSymbol;
  timeframe: EngineTimeframe;
  /** USD. */
  capital: number;
  /** Whose settings the run starts with, unless they are changed. */
  tier: Tier;
  /** How many bars before the newest it starts. */
  startBack: number;
}

export const FIRST_SETUP: PilotSetupChoice = {
  symbol: "XAUUSD",
  timeframe: "H1",
  capital: 10_000,
  tier: "balanced",
  startBack: 500,
};
