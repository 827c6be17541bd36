import type { ReactNode } from "react";
import { type StyleProp, Text, type TextProps, type TextStyle } from "react-native";
import { text, themed, useSheet } from "../../ui";
import { FONT_SIZE, LINE_HEIGHT } from "../axis/axisSizes";

interface ChartTextProps {
  children: ReactNode;
  isBold?: boolean;
  style?: StyleProp<TextStyle>;
  onLayout?: TextProps["onLayout"];
}

/** Keeps its size where the phone enlarges texts: the axes have no room for larger ones. */
export function ChartText({ children, isBold = false, style, onLayout }: ChartTextProps) {
  const sheet = useSheet(sheets);
  return (
    <Text
      numberOfLines={1}
      allowFontScaling={false}
      onLayout={onLayout}
      style={[sheet.label, isBold && sheet.bold, style]}
    >
      {children}
    </Text>
  );
}

const sheets = themed((_colors, pick) => ({
  label: { ...text(FONT_SIZE, pick("#94A3B8", "#64748B")), lineHeight: LINE_HEIGHT },
  bold: { fontWeight: "700" },
}));
