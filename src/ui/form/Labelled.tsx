import { createContext, type ReactNode, useContext } from "react";
import { Text, View } from "react-native";
import { AlertText } from "../AlertText";
import { ReadTogether } from "../ReadTogether";
import { RoomFor } from "../RoomFor";
import { sentence, text } from "../text";
import { themed } from "../themed";
import { useSheet } from "../useSheet";

interface HeadProps {
  label: string;
  /** Marks a value that differs from the one in force. */
  changed?: boolean;
  /** At the label's right: a unit, a balance. */
  note?: ReactNode;
}

export interface LabelledProps extends HeadProps {
  /** Between the label and the control. */
  lead?: string;
  /** Below the control. */
  hint?: string;
  /** What is wrong with the value, below the control. */
  error?: string | null;
  errorID?: string;
}

interface ControlProps {
  /** The control itself tells a screen reader what stands above it. */
  isNamed?: boolean;
  children: ReactNode;
}

/** What stands above the control beside this one: both begin below the higher of the two. */
export const HeadBeside = createContext<HeadProps | null>(null);

/** A control under its label, with what there is to say about it. */
export function Labelled({
  lead,
  hint,
  error,
  errorID,
  children,
  ...own
}: LabelledProps & ControlProps) {
  const sheet = useSheet(sheets);
  const beside = useContext(HeadBeside);
  const head = <Head {...own} />;
  return (
    <ReadTogether style={sheet.field}>
      {beside ? <RoomFor others={<Head {...beside} />}>{head}</RoomFor> : head}
      {lead !== undefined && <Text style={sheet.hint}>{lead}</Text>}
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

function Head({
  label,
  isNamed = false,
  changed = false,
  note,
}: HeadProps & Pick<ControlProps, "isNamed">) {
  const sheet = useSheet(sheets);
  return (
    <View aria-hidden={isNamed} style={sheet.head}>
      <Text style={sheet.label}>{label}</Text>
      {changed && <View style={sheet.changed} />}
      {note !== undefined && <Text style={sheet.note}>{note}</Text>}
    </View>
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
