import type { ReactNode } from "react";
import { Text, View } from "react-native";
import { F } from "./fonts";
import { eachTheme } from "./themed";
import { useSheet } from "./useSheet";

interface LabelValueProps {
  label: string;
  /** Text, or text with colours of its own. */
  value: ReactNode;
  testID?: string;
}

/** A row with a label at its left and a value at its right. */
export function LabelValue({ label, value, testID }: LabelValueProps) {
  const sheet = useSheet(sheets);
  return (
    <View testID={testID} style={sheet.row}>
      <Text style={sheet.label}>{label}</Text>
      <Text style={sheet.value}>{value}</Text>
    </View>
  );
}

const sheets = eachTheme((c) => ({
  row: { flexDirection: "row", alignItems: "baseline", justifyContent: "space-between", gap: 10 },
  label: { flexShrink: 0, color: c.textSecondary, fontFamily: F.proto, fontSize: 12 },
  value: {
    flexShrink: 1,
    color: c.textPrimary,
    fontFamily: F.proto,
    fontSize: 12,
    fontVariant: ["tabular-nums"],
    textAlign: "right",
  },
}));
