import { SvgXml } from "react-native-svg";
import { type SvgLook, svgMarkup } from "./svgMarkup";

interface SvgXProps extends SvgLook {
  /** A whole svg element. */
  markup: string;
  width: number;
  height: number;
}

export function SvgX({ markup, width, height, ...look }: SvgXProps) {
  return <SvgXml xml={svgMarkup(markup, look)} override={{ width, height, style: FIXED }} />;
}

const FIXED = { flexShrink: 0 };
