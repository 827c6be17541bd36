/*
 * Draws one line of text on a filled box that the caller places through `style`. That style comes
 * last in the list, so it can also replace parts of the tag's own look.
 */
import { StyleSheet, Text, type ViewStyle } from "react-native";
import { figures, text } from "../../ui";

interface AxisTagProps {
  children: string;
  color: string;
  fill: string;
  style: ViewStyle;
}

/** A value on an axis that stands out from the axis' own labels. */
export function AxisTag({ children, color, fill, style }: AxisTagProps) {
  return (
    <Text
      allowFontScaling={false}
      numberOfLines={1}
      style={[styles.tag, { color, backgroundColor: fill }, style]}
    >
      {children}
    </Text>
  );
}

/**
 * The line is as high as the box, which centres the text in it. Font scaling is off, since larger
 * text would be cut off by the fixed height.
 */
const styles = StyleSheet.create({
  tag: {
    ...text(10, undefined, "500"),
    ...figures,
    position: "absolute",
    height: 16,
    paddingHorizontal: 4,
    borderRadius: 3,
    lineHeight: 16,
    overflow: "hidden",
    textAlign: "center",
    includeFontPadding: false,
  },
});
