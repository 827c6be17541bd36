import type { ComponentProps, ReactNode } from "react";
import { Text, View } from "react-native";
import { Input } from "./Input";
import { text } from "./text";
import { themed } from "./themed";
import { useSheet } from "./useSheet";

interface FieldProps extends ComponentProps<typeof Input> {
  label: string;
  /** Stands beside the input. */
  end?: ReactNode;
}

/** A text input under its label. */
export function Field({ label, end, style, ...input }: FieldProps) {
  const sheet = useSheet(sheets);
  return (
    <View style={sheet.field}>
      <Text style={sheet.label}>{label}</Text>
      <View style={sheet.row}>
        <Input accessibilityLabel={label} {...input} style={[sheet.input, style]} />
        {end}
      </View>
    </View>
  );
}

const sheets = themed((c) => ({
  field: { gap: 4 },
  row: { flexDirection: "row", alignItems: "center", gap: 8 },
  input: { flexGrow: 1, flexShrink: 1 },
  label: text(12, c.textSecondary),
}));
