import type { ReactNode } from "react";
import { Text } from "react-native";
import { fieldBox, Labelled, Tappable, text, themed, useSheet } from "../../../ui";
import { useNotWiredYet } from "../useNotWiredYet";

interface InertFieldProps {
  label: string;
  /** Shown like a value that could be typed here. */
  placeholder?: string;
  /** Stands at the box's end. */
  end?: ReactNode;
  testID: string;
}

/** Looks like a field, but takes no typing: what it is for happens on the site alone. */
export function InertField({ label, placeholder, end, testID }: InertFieldProps) {
  const sheet = useSheet(sheets);
  return (
    <Labelled isNamed label={label}>
      <Tappable
        testID={testID}
        accessibilityRole="button"
        accessibilityLabel={label}
        accessibilityValue={placeholder ? { text: placeholder } : undefined}
        hitSlop={{ top: 2, bottom: 2 }}
        onPress={useNotWiredYet()}
        style={sheet.box}
      >
        <Text style={sheet.placeholder}>{placeholder}</Text>
        {end}
      </Tappable>
    </Labelled>
  );
}

const sheets = themed((c) => ({
  box: { ...fieldBox(c), flexDirection: "row", alignItems: "center", gap: 8 },
  placeholder: { ...text(13, c.textSecondary), flexGrow: 1, flexShrink: 1 },
}));
