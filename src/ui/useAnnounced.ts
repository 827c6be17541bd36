import { useEffect } from "react";
import { AccessibilityInfo } from "react-native";

/** Has a screen reader say a text when it comes, wherever the reader is. */
export function useAnnounced(text: string): void {
  useEffect(() => AccessibilityInfo.announceForAccessibility(text), [text]);
}
