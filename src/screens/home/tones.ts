import { changeTone, type useColors } from "../../ui";

/** What a tag says with its colour; empty for nothing. */
export type Tone = "" | "gold" | "green" | "blue" | "red";

/** This page's own colour for a gain or a loss; none for neither. */
export function changeColor(
  { green, red }: ReturnType<typeof useColors>,
  change: number | null | undefined,
): string | undefined {
  return { gain: green, loss: red }[changeTone(change) as string];
}
