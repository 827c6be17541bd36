import { View } from "react-native";
import { Field, Lucide, themed, useSheet, useTokens } from "../../../ui";
import { maskDate } from "./typedDate";

interface DateFieldProps {
  label: string;
  /** As typed so far; `isoOfTyped` tells which day it is. */
  value: string;
  onChange(typed: string): void;
  testID: string;
}

export function DateField({ label, value, onChange, testID }: DateFieldProps) {
  const sheet = useSheet(sheets);
  const { textSecondary } = useTokens();
  return (
    <Field
      label={label}
      value={value}
      onChangeText={(typed) => onChange(maskDate(typed))}
      placeholder="dd/mm/yyyy"
      keyboardType="number-pad"
      maxLength={10}
      style={sheet.input}
      testID={testID}
      end={
        <View style={sheet.icon}>
          <Lucide name="Calendar" width={14} color={textSecondary} />
        </View>
      }
    />
  );
}

const sheets = themed(() => ({
  input: { paddingRight: 34 },
  /** In the input's box. */
  icon: { marginLeft: -34, marginRight: 12, pointerEvents: "none" },
}));
