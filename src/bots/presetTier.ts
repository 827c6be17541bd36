import { asOneOf } from "../platform/fields";
import { TIERS, type Tier } from "./catalog";

/** The tier of the preset that a bot started from; "custom" for settings of the user's own. */
export function presetTier({ presetId }: { presetId?: string }): Tier | "custom" {
  return asOneOf(presetId?.split("-")[1], TIERS) ?? "custom";
}
