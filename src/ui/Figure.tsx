import type { ReactNode } from "react";
import { type StyleProp, Text, useWindowDimensions, View, type ViewStyle } from "react-native";
import { pageSheets } from "./pageSheets";
import { figures, text } from "./text";
import { themed } from "./themed";
import { useSheet } from "./useSheet";

interface FigureProps {
  label: string;
  value: string;
  /** Of the value. */
  tone?: string;
  /** Of the value; 18 unless given. A large one is made smaller where it doesn't fit its line. */
  size?: number;
  /** Sets its name off from those around it: what a list is sorted by. */
  isStrong?: boolean;
  /** Stands before the value. */
  mark?: ReactNode;
  /** Below the value. */
  note?: string;
  /** How many lines are kept for the note, so that nothing moves when it comes or grows. */
  noteLines?: number;
  /** Puts both into a box of their own. */
  boxed?: boolean;
  /** What a screen reader adds. */
  hint?: string;
  style?: StyleProp<ViewStyle>;
  /** Of the value. */
  testID?: string;
}

/** A figure under its name. Several of them share a row equally, which wraps. */
export function Figure(props: FigureProps) {
  const { label, isStrong, value, tone, size = 18, mark, note, noteLines = 0, boxed } = props;
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const isLarge = size >= 18;
  // Where texts are enlarged it takes a line of its own before its words would break.
  const { fontScale } = useWindowDimensions();
  const enlarged = fontScale > 1 && { minWidth: 64 * fontScale };
  return (
    <View
      accessible
      // Of a view without a role a phone says no hint.
      accessibilityRole={props.hint ? "text" : undefined}
      accessibilityHint={props.hint}
      style={[sheet.figure, boxed && sheet.box, props.style, enlarged]}
    >
      <Text style={[page.smallPrint, isStrong && sheet.strong]}>{label}</Text>
      <View style={sheet.line}>
        {mark}
        <Text
          testID={props.testID}
          numberOfLines={isLarge ? 1 : undefined}
          adjustsFontSizeToFit={isLarge}
          // A dash is as high as the Chinese words that may follow it.
          style={[sheet.value, { fontSize: size, lineHeight: size * 1.4 }, tone && { color: tone }]}
        >
          {value}
        </Text>
      </View>
      {(note || noteLines > 0) && (
        <Text style={[page.smallPrint, figures, { minHeight: 16 * noteLines }]}>{note}</Text>
      )}
    </View>
  );
}

const sheets = themed((c) => ({
  // Not `flex: 1`, beside which a phone takes a basis of "auto" for none; nor a basis of 0, which in a
  // column leaves no height.
  figure: { flexGrow: 1, flexShrink: 1, flexBasis: "0%", gap: 4 },
  box: { padding: 12, borderRadius: 8, backgroundColor: c.bgElevated },
  strong: { color: c.textPrimary, fontWeight: "600" },
  line: { flexDirection: "row", alignItems: "center", gap: 4 },
  value: { ...text(18, c.textPrimary, "600"), ...figures, flexShrink: 1 },
}));
