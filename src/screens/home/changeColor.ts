import { changeTone, type useColors } from "../../ui";

/** This page's own colour for a gain or a loss; none for neither. */
export function changeColor(
  { green, red }: ReturnType<typeof useColors>,
  change: number | null | undefined,
): string | undefined {
  const tone = changeTone(change);
  if (tone === "gain") return green;
  return tone === "loss" ? red : undefined;
}
