import type { ReactNode } from "react";
import { Pressable, Text, View } from "react-native";
import { text } from "../text";
import { themed } from "../themed";
import { thumbRoom } from "../thumbRoom";
import { useSheet } from "../useSheet";

interface TickBoxProps {
  checked: boolean;
  onChange(checked: boolean): void;
  /** The label: text, or text with links in it. */
  children: ReactNode;
  testID?: string;
}

export function TickBox({ checked, onChange, children, testID }: TickBoxProps) {
  const sheet = useSheet(sheets);
  return (
    <Pressable
      testID={testID}
      accessibilityRole="checkbox"
      aria-checked={checked}
      onPress={() => onChange(!checked)}
      style={sheet.row}
    >
      <View style={[sheet.box, checked && sheet.ticked]}>
        {checked && <Text style={sheet.tick}>✓</Text>}
      </View>
      <Text style={sheet.label}>{children}</Text>
    </Pressable>
  );
}

const sheets = themed((c) => ({
  row: { ...thumbRoom, flexDirection: "row", alignItems: "center", gap: 8 },
  box: {
    alignItems: "center",
    justifyContent: "center",
    width: 16,
    height: 16,
    borderWidth: 1,
    borderColor: c.borderStrong,
    borderRadius: 3,
  },
  ticked: { borderColor: c.brandPrimary, backgroundColor: c.brandPrimary },
  tick: { ...text(11, "#171717", "700"), lineHeight: 13 },
  label: { ...text(12, c.textPrimary), flexShrink: 1, lineHeight: 19.5 },
}));
