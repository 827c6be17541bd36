import type { StyleProp, ViewStyle } from "react-native";
import { SvgXml } from "react-native-svg";
import { type SvgLook, svgMarkup } from "./svgMarkup";

interface SvgXProps extends SvgLook {
  /** A whole svg element. */
  markup: string;
  width: number | `${number}%`;
  height: number | `${number}%`;
  style?: StyleProp<ViewStyle>;
}

export function SvgX({ markup, width, height, style, ...look }: SvgXProps) {
  const box = typeof width === "number" ? [{ flexShrink: 0 }, style] : style;
  return <SvgXml xml={svgMarkup(markup, look)} override={{ width, height, style: box }} />;
}
