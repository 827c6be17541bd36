import type { ThemeTokens } from "../../ui/colors";

/** The colour of a return beside a strategy, where standing still is no loss. */
export function signedTone(value: number | null | undefined): keyof ThemeTokens {
  if (value === null || value === undefined) return "textSecondary";
  return value < 0 ? "loss" : "gain";
}
