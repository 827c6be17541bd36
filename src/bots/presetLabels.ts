import type { Preset, StyleLabel } from "../engine/catalog";
import type { BotInstance } from "./botRecords";

type Labels = Pick<BotInstance, "riskLabel" | "styleLabel" | "highDrawdown">;

/** A bot's labels: those of the preset it started from, where that is known. */
export function presetLabels(
  presetId: string,
  presets: Preset[],
  otherStyle: StyleLabel = "range",
): Labels {
  const preset = presets.find((candidate) => candidate.id === presetId);
  return {
    riskLabel: preset?.riskLabel ?? "medium",
    styleLabel: preset?.styleLabel ?? otherStyle,
    highDrawdown: preset?.highDrawdown ?? false,
  };
}
