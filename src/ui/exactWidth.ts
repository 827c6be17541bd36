import type { LayoutChangeEvent } from "react-native";

/** The laid-out width that a layout event reports, unrounded. */
export function exactWidth(event: LayoutChangeEvent): number {
  return event.nativeEvent.layout.width;
}
