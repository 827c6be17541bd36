import { AccessibilityInfo, type HostInstance } from "react-native";
import { afterPaint } from "./afterPaint";

/** A `ref` for what a screen reader goes to as soon as it appears: before that, the phone lacks the view. */
export function readerFocus(view: HostInstance | null) {
  if (!view) return;
  return afterPaint(() => AccessibilityInfo.sendAccessibilityEvent(view, "focus"));
}
