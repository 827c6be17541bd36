import type { ReactNode } from "react";
import { Text, View } from "react-native";
import { figures, text } from "./text";
import { themed } from "./themed";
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

const sheets = themed((c) => ({
  row: { flexDirection: "row", alignItems: "baseline", justifyContent: "space-between", gap: 10 },
  label: { ...text(12, c.textSecondary), flexShrink: 0 },
  value: { ...text(12, c.textPrimary), ...figures, flexShrink: 1, textAlign: "right" },
}));
