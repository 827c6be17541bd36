import type { ReactNode } from "react";
import { Text, View } from "react-native";
import { AlertText } from "../AlertText";
import { ReadTogether } from "../ReadTogether";
import { sentence, text } from "../text";
import { themed } from "../themed";
import { useSheet } from "../useSheet";

export interface LabelledProps {
  label: string;
  /** Marks a value that differs from the one in force. */
  changed?: boolean;
  /** At the label's right: a unit, a balance. */
  note?: ReactNode;
  /** Below the control. */
  hint?: string;
  /** What is wrong with the value, below the control. */
  error?: string | null;
  errorID?: string;
}

interface ControlProps {
  /** The control itself tells a screen reader the label. */
  isNamed?: boolean;
  children: ReactNode;
}

/** A control under its label, with what there is to say about it. */
export function Labelled({
  label,
  isNamed = false,
  changed = false,
  note,
  hint,
  error,
  errorID,
  children,
}: LabelledProps & ControlProps) {
  const sheet = useSheet(sheets);
  return (
    <ReadTogether style={sheet.field}>
      <View style={sheet.head}>
        <Text aria-hidden={isNamed} style={sheet.label}>
          {label}
        </Text>
        {changed && <View style={sheet.changed} />}
        {note !== undefined && <Text style={sheet.note}>{note}</Text>}
      </View>
      {children}
      {hint !== undefined && <Text style={sheet.hint}>{hint}</Text>}
      {error && (
        <AlertText testID={errorID} style={sheet.error}>
          {error}
        </AlertText>
      )}
    </ReadTogether>
  );
}

const sheets = themed((c) => ({
  field: { gap: 7 },
  head: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "baseline",
    justifyContent: "space-between",
    columnGap: 8,
  },
  label: { ...sentence(12, c.textSecondary), flexShrink: 1 },
  /** A dot right after the label. */
  changed: {
    alignSelf: "center",
    width: 6,
    height: 6,
    marginRight: "auto",
    borderRadius: 3,
    backgroundColor: c.brandPrimary,
  },
  note: { ...text(12, c.textSecondary), flexShrink: 1 },
  hint: sentence(11, c.textSecondary),
  error: sentence(12, c.loss),
}));
