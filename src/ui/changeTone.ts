import type { ThemeTokens } from "./colors";

/** The theme's colour for a change: a gain, a loss, or next to none. */
export function changeTone(change: number | null | undefined): keyof ThemeTokens {
  if (!change || Math.abs(change) < 0.000001) return "textMuted";
  return change > 0 ? "gain" : "loss";
}
