import { StyleSheet, Text, type ViewStyle } from "react-native";
import { figures, text } from "../../ui";

/** About how much room a number or a time takes on an axis. Chinese characters are wider. */
export function axisTextWidth(shown: string): number {
  const wide = shown.match(/[^\0-\u02ff]/g)?.length ?? 0;
  return shown.length * 6.2 + wide * 3.8;
}

/** The room of an axis whose longest price is the highest. */
export function candleAxisWidth(highest: number, digits: number): number {
  return Math.ceil(axisTextWidth(highest.toFixed(digits))) + 10;
}

/** How high a text on an axis is. */
export const AXIS_LINE = 14;

interface AxisTextProps {
  children: string;
  color: string;
  /** Of the text's left and upper edge. */
  x?: number;
  y?: number;
  style?: ViewStyle;
}

/** A label of an axis or beside a bar. It is moved, not laid out again, while the picture moves. */
export function AxisText({ children, color, x = 0, y = 0, style }: AxisTextProps) {
  return (
    <Text
      allowFontScaling={false}
      numberOfLines={1}
      style={[styles.text, { color, transform: [{ translateX: x }, { translateY: y }] }, style]}
    >
      {children}
    </Text>
  );
}

export const TAG_HEIGHT = 20;

interface AxisTagProps extends AxisTextProps {
  fill: string;
  /** Keeps it apart from the labels that it half covers. */
  edge: string;
}

/** A value that stands out from the axis' own labels. */
export function AxisTag({ fill, edge, style, ...label }: AxisTagProps) {
  const colors = { backgroundColor: fill, borderColor: edge };
  return <AxisText {...label} style={{ ...styles.tag, ...colors, ...style }} />;
}

const styles = StyleSheet.create({
  text: {
    ...text(10),
    ...figures,
    position: "absolute",
    top: 0,
    left: 0,
    lineHeight: AXIS_LINE,
    includeFontPadding: false,
  },
  tag: {
    paddingVertical: 1,
    paddingHorizontal: 4,
    borderWidth: 2,
    borderRadius: 5,
    overflow: "hidden",
    textAlign: "center",
  },
});
