import { StyleSheet, Text, type ViewStyle } from "react-native";
import { figures, text } from "../../ui";

/** About how much room a number or a time takes on an axis. */
export function axisTextWidth(shown: string): number {
  return shown.length * 6.2;
}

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

interface AxisTagProps extends AxisTextProps {
  fill: string;
}

/** A value that stands out from the axis' own labels. */
export function AxisTag({ fill, style, ...label }: AxisTagProps) {
  return <AxisText {...label} style={{ ...styles.tag, backgroundColor: fill, ...style }} />;
}

const styles = StyleSheet.create({
  text: {
    ...text(10),
    ...figures,
    position: "absolute",
    top: 0,
    left: 0,
    lineHeight: 14,
    includeFontPadding: false,
  },
  tag: {
    paddingVertical: 1,
    paddingHorizontal: 4,
    borderRadius: 3,
    overflow: "hidden",
    textAlign: "center",
  },
});
