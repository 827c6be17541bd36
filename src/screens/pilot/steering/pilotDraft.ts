import { type EngineId, gridBounds, PRESET_PARAMS, type Tier } from "../../../engine/catalog";
import {
  DEFAULT_GUARDS,
  DEFAULT_RHYTHM,
  type PilotSession,
  type PilotSettings,
} from "../../../pilot/pilotSession";
import { clampParam, presetSteering } from "../../../pilot/steering";
import { roundTo } from "../../../platform/roundTo";

/** What the user prepares: it holds from the run's start, or from when a stopped run goes on. */
export interface PilotDraft extends PilotSettings {
  /** How far a grid is to reach to either side of a price, in percent; NaN while none is typed. */
  bandPct: number;
}

const USUAL_BAND_PCT = 4;

/** What a preset proposes for a run that starts at a price. */
export function presetDraft(
  engine: EngineId,
  tier: Tier,
  price: number | null,
  decimals: number,
): PilotDraft {
  return {
    steering: presetSteering(engine, tier, price, decimals),
    rhythm: DEFAULT_RHYTHM,
    guards: DEFAULT_GUARDS,
    bandPct: PRESET_PARAMS[engine][tier].bandPct ?? USUAL_BAND_PCT,
  };
}

/** What a run goes by now. */
export function sessionDraft({ steering, rhythm, guards }: PilotSession): PilotDraft {
  const { lowerPrice, upperPrice } = steering.params;
  const bandPct =
    lowerPrice && upperPrice
      ? roundTo(((upperPrice - lowerPrice) / (upperPrice + lowerPrice)) * 100, 1)
      : USUAL_BAND_PCT;
  return { steering, rhythm, guards, bandPct: clampParam("bandPct", bandPct) };
}

/** Lays a draft's grid around a price, or nowhere. */
export function centred(draft: PilotDraft, price: number | null, decimals: number): PilotDraft {
  const range = gridBounds(price ?? Number.NaN, draft.bandPct, decimals);
  const { steering } = draft;
  return { ...draft, steering: { ...steering, params: { ...steering.params, ...range } } };
}
