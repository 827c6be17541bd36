import type { ReactNode } from "react";
import { type StyleProp, Text, View, type ViewStyle } from "react-native";
import { figures, text } from "./text";
import { themed } from "./themed";
import { useSheet } from "./useSheet";

interface FigureProps {
  label: string;
  value: string;
  /** Of the value. */
  tone?: string;
  /** Of the value; 18 unless given. */
  size?: number;
  /** Stands before the value. */
  mark?: ReactNode;
  /** Puts both into a box of their own. */
  boxed?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Of the value. */
  testID?: string;
}

/** A figure under its name. Several of them share a row equally. */
export function Figure(props: FigureProps) {
  const { label, value, tone, size = 18, mark, boxed, style, testID } = props;
  const sheet = useSheet(sheets);
  return (
    <View style={[sheet.figure, boxed && sheet.box, style]}>
      <Text style={sheet.label}>{label}</Text>
      <View style={sheet.line}>
        {mark}
        <Text
          testID={testID}
          // A dash is as high as the Chinese words that may follow it.
          style={[sheet.value, { fontSize: size, lineHeight: size * 1.4 }, tone && { color: tone }]}
        >
          {value}
        </Text>
      </View>
    </View>
  );
}

const sheets = themed((c) => ({
  figure: { flex: 1, minWidth: 0, gap: 4 },
  box: { padding: 12, borderRadius: 8, backgroundColor: c.bgElevated },
  label: text(11, c.textSecondary),
  line: { flexDirection: "row", alignItems: "center", gap: 4 },
  value: { ...text(18, c.textPrimary, "600"), ...figures, flexShrink: 1 },
}));
