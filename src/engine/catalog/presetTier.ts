import { asOneOf } from "../../platform/fields";
import { type FormTier, TIERS } from "./presets";

/** The tier of the preset that a bot started from; "custom" for settings of the user's own. */
export function presetTier({ presetId }: { presetId?: string }): FormTier {
  return asOneOf(presetId?.split("-")[1], TIERS) ?? "custom";
}
