import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { Tappable } from "../ui";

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
    <Tappable
      testID={testID}
      accessibilityRole="button"
      accessibilityLabel={label}
      onPress={onPress}
      style={[styles.button, { width }]}
    >
      {children}
    </Tappable>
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
});
