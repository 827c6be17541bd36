import { AccessibilityInfo, type HostInstance } from "react-native";

/** A `ref` for what a screen reader goes to as soon as it appears. */
export function readerFocus(view: HostInstance | null): void {
  if (view) AccessibilityInfo.sendAccessibilityEvent(view, "focus");
}
