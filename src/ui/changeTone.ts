import type { ThemeTokens } from "./colors";

type Tone = keyof ThemeTokens;
type Change = number | null | undefined;

/** The theme's colour for a gain or a loss; `flat` is that of next to no change, or of none known. */
export function changeTone(change: Change, flat: Tone = "textMuted"): Tone {
  if (!change || Math.abs(change) < 0.000001) return flat;
  return change > 0 ? "gain" : "loss";
}

/** The same for a return, where standing still is no loss; `none` is that of a missing one. */
export function returnTone(pct: Change, none: Tone = "textSecondary"): Tone {
  return changeTone(pct, typeof pct === "number" ? "gain" : none);
}
