import type { ReactNode } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import { parse, Svg } from "react-native-svg";

export interface DrawingProps {
  color: string;
  width: number;
  height?: number;
  strokeWidth: number;
  /** Fills the outline: true for its own colour. */
  filled?: boolean | string;
  style?: StyleProp<ViewStyle>;
}

/** An outline on a grid of 24 by 24 units. */
export function Drawing({
  markup,
  color,
  width,
  height = width,
  strokeWidth,
  filled = false,
  style,
}: DrawingProps & { markup: string }) {
  return (
    <Svg
      viewBox="0 0 24 24"
      width={width}
      height={height}
      fill={(filled === true ? color : filled) || "none"}
      stroke={color}
      strokeWidth={strokeWidth}
      strokeLinecap="round"
      strokeLinejoin="round"
      style={[{ flexShrink: 0 }, style]}
    >
      {shapesOf(markup.replaceAll("currentColor", color))}
    </Svg>
  );
}

const parsed = new Map<string, ReactNode>();

/** Icons are shown in hundreds, so each drawing is parsed once for the whole app run. */
function shapesOf(markup: string): ReactNode {
  if (!parsed.has(markup)) parsed.set(markup, parse(`<svg>${markup}</svg>`)?.children);
  return parsed.get(markup);
}
