import type { ThemeTokens } from "../ui";

type Tone = keyof ThemeTokens;

/** The colour of a return where standing still is no loss; `none` is that of a missing one. */
export function signedTone(value: number | null | undefined, none: Tone = "textSecondary"): Tone {
  if (value === null || value === undefined) return none;
  return value < 0 ? "loss" : "gain";
}
