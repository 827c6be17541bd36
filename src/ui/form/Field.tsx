import type { ComponentProps, ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Input } from "./Input";
import { Labelled, type LabelledProps } from "./Labelled";

export interface FieldProps extends LabelledProps, ComponentProps<typeof Input> {
  /** Stands beside the input. */
  end?: ReactNode;
}

/** A text input under its label. */
export function Field({ end, style, ...settings }: FieldProps) {
  const { label, changed, note, hint, error, errorID, ...input } = settings;
  return (
    <Labelled {...{ label, changed, note, hint, error, errorID }}>
      <View style={styles.row}>
        <Input
          accessibilityLabel={label}
          invalid={Boolean(error)}
          changed={changed}
          {...input}
          style={[styles.input, style]}
        />
        {end}
      </View>
    </Labelled>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 8 },
  input: { flexGrow: 1, flexShrink: 1, minWidth: 0 },
});
