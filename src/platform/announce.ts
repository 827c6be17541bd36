import { AccessibilityInfo } from "react-native";

/** Has a screen reader say a text, wherever the reader is. */
export function announce(text: string): void {
  AccessibilityInfo.announceForAccessibility(text);
}
