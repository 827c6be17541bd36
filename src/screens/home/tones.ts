/** What a figure or a tag says with its colour; empty for nothing. */
export type Tone = "" | "gold" | "green" | "blue" | "red";

/** Of a gain or a loss. */
export function toneOf(value: number | null | undefined): Tone {
  if (!value) return "";
  return value > 0 ? "green" : "red";
}
