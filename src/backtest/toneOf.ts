import type { ThemeTokens } from "../ui";

/** The theme's colour for a gain, a loss, or neither. */
export function toneOf(value: number | null | undefined): keyof ThemeTokens {
  if (!value) return "textPrimary";
  return value > 0 ? "gain" : "loss";
}
