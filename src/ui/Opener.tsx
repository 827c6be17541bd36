import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { useTokens } from "./colors";
import { Lucide } from "./icons/Lucide";
import { Tappable } from "./Tappable";

interface OpenerProps {
  open: boolean;
  onPress(): void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  children: ReactNode;
}

/** Heads something that a press opens and closes; the arrow at its end points down while it is open. */
export function Opener({ open, style, children, ...settings }: OpenerProps) {
  const { textSecondary } = useTokens();
  return (
    <Tappable
      {...settings}
      accessibilityRole="button"
      aria-expanded={open}
      style={[styles.row, style]}
    >
      {children}
      <Lucide name={open ? "ChevronDown" : "ChevronRight"} width={16} color={textSecondary} />
    </Tappable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 12 },
});
