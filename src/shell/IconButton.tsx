import type { ReactNode } from "react";
import { Pressable, StyleSheet } from "react-native";

interface IconButtonProps {
  /** What it does, for screen readers. */
  label: string;
  width?: number;
  onPress(): void;
  testID?: string;
  children: ReactNode;
}

/** An icon that can be pressed, 44 high for the thumb. */
export function IconButton({ label, width = 44, onPress, testID, children }: IconButtonProps) {
  return (
    <Pressable
      testID={testID}
      accessibilityRole="button"
      accessibilityLabel={label}
      onPress={onPress}
      style={({ pressed }) => [styles.button, { width }, pressed && styles.pressed]}
    >
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    flexDirection: "row",
    flexShrink: 0,
    alignItems: "center",
    justifyContent: "center",
    height: 44,
  },
  pressed: { opacity: 0.55 },
});
