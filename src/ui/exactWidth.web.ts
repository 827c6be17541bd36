import type { LayoutChangeEvent } from "react-native";

/** The browser's layout events are rounded, so the element itself is asked. */
export function exactWidth(event: LayoutChangeEvent): number {
  const { target } = event.nativeEvent as unknown as { target: Element };
  return target.getBoundingClientRect().width;
}
