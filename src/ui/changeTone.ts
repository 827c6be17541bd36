import type { ThemeTokens } from "./colors";

type Tone = keyof ThemeTokens;

/** The theme's colour for a gain or a loss; `flat` is that of next to no change, or of none known. */
export function changeTone(change: number | null | undefined, flat: Tone = "textMuted"): Tone {
  if (!change || Math.abs(change) < 0.000001) return flat;
  return change > 0 ? "gain" : "loss";
}
