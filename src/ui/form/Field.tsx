import type { ComponentProps, ReactNode } from "react";
import { Text, View } from "react-native";
import { text } from "../text";
import { themed } from "../themed";
import { useSheet } from "../useSheet";
import { Input } from "./Input";
import { Labelled, type LabelledProps } from "./Labelled";

export interface FieldProps extends LabelledProps, ComponentProps<typeof Input> {
  /** Of the value: stands at its right in the input. */
  unit?: string;
  /** Stands beside the input. */
  end?: ReactNode;
}

/** A text input under its label. */
export function Field({ unit, end, style, ...settings }: FieldProps) {
  const { label, changed, note, lead, hint, error, errorID, ...input } = settings;
  const sheet = useSheet(sheets);
  return (
    <Labelled isNamed {...{ label, changed, note, lead, hint, error, errorID }}>
      <View style={sheet.row}>
        <View style={sheet.fill}>
          <Input
            accessibilityLabel={unit ? `${label} (${unit})` : label}
            invalid={Boolean(error)}
            changed={changed}
            {...input}
            style={[unit && sheet.withUnit, style]}
          />
          {unit && (
            // A phone's text takes every touch, so its place lets them through to the input.
            <View aria-hidden style={sheet.unit}>
              <Text style={sheet.unitText}>{unit}</Text>
            </View>
          )}
        </View>
        {end}
      </View>
    </Labelled>
  );
}

const sheets = themed((c) => ({
  row: { flexDirection: "row", alignItems: "center", gap: 8 },
  fill: { flexGrow: 1, flexShrink: 1, justifyContent: "center", minWidth: 0 },
  withUnit: { paddingRight: 48 },
  unit: { position: "absolute", right: 11, pointerEvents: "none" },
  unitText: text(12, c.textSecondary),
}));
