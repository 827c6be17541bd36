import type { ReactNode } from "react";
import { Tappable, themed, useSheet } from "../ui";

interface IconButtonProps {
  /** What it does, for screen readers. */
  label: string;
  width?: number;
  /** Puts it into a box, on a card. */
  boxed?: boolean;
  onPress(): void;
  testID?: string;
  children: ReactNode;
}

/** An icon that can be pressed, 44 high for the thumb. */
export function IconButton({
  label,
  width = 44,
  boxed,
  onPress,
  testID,
  children,
}: IconButtonProps) {
  const sheet = useSheet(sheets);
  return (
    <Tappable
      testID={testID}
      accessibilityRole="button"
      accessibilityLabel={label}
      onPress={onPress}
      style={[sheet.button, boxed && sheet.box, { width }]}
    >
      {children}
    </Tappable>
  );
}

const sheets = themed((c) => ({
  button: {
    flexDirection: "row",
    flexShrink: 0,
    alignItems: "center",
    justifyContent: "center",
    height: 44,
  },
  box: {
    borderWidth: 1,
    borderColor: c.borderSubtle,
    borderRadius: 8,
    backgroundColor: c.bgSurface,
  },
}));
