import type { ReactNode } from "react";
import { Text, type TextStyle, View } from "react-native";
import { figures, text } from "./text";
import { themed } from "./themed";
import { useSheet } from "./useSheet";

interface LabelValueProps {
  label: string;
  /** Text, or text with a look of its own. */
  value: ReactNode;
  /** The value's colour. */
  tone?: TextStyle["color"];
  /** Sets the row off from the one above it by a line. */
  ruled?: boolean;
  /** Of the value. */
  testID?: string;
}

/** A row with a label at its left and a value at its right, or below it where both don't fit. */
export function LabelValue({ label, value, tone, ruled = false, testID }: LabelValueProps) {
  const sheet = useSheet(sheets);
  return (
    <View accessible style={[sheet.row, ruled && sheet.ruled]}>
      <Text style={sheet.label}>{label}</Text>
      <Text testID={testID} style={[sheet.value, tone !== undefined && { color: tone }]}>
        {value}
      </Text>
    </View>
  );
}

const sheets = themed((c) => ({
  row: { flexDirection: "row", flexWrap: "wrap", alignItems: "baseline", columnGap: 10 },
  ruled: { paddingTop: 9, borderTopWidth: 1, borderColor: c.rowLine },
  label: { ...text(12, c.textSecondary), flexShrink: 1, lineHeight: 16 },
  value: {
    ...text(12, c.textPrimary),
    ...figures,
    flexShrink: 1,
    marginLeft: "auto",
    lineHeight: 16,
    textAlign: "right",
  },
}));
