import type { TextStyle } from "react-native";
import { F } from "./fonts";

/** A text's face, size, colour and weight; without a colour it takes that of the text around it. */
export function text<Color extends string | undefined = undefined>(
  size: number,
  color?: Color,
  weight?: TextStyle["fontWeight"],
) {
  return {
    fontFamily: F.proto,
    fontSize: size,
    // As high in every font and language, so that nothing moves when another text comes.
    lineHeight: Math.round(size * 1.2),
    // A browser lets long words widen a row otherwise.
    minWidth: 0,
    ...(color !== undefined && { color }),
    ...(weight !== undefined && { fontWeight: weight }),
  } as { fontFamily: string; fontSize: number; color: Color; fontWeight?: TextStyle["fontWeight"] };
}

/** A text that may take several lines, each half as high again as its letters. */
export function sentence<Color extends string | undefined = undefined>(
  size: number,
  color?: Color,
  weight?: TextStyle["fontWeight"],
) {
  return { ...text(size, color, weight), lineHeight: Math.floor(size * 1.5) };
}

/** Figures of equal width, so that a changing number doesn't move. */
export const figures = { fontVariant: ["tabular-nums"] } satisfies TextStyle;
