import { type ReactNode, useEffect, useState } from "react";
import { Text, type TextProps } from "react-native";

/**
 * What went wrong, or, with a "polite" live region, how something ended: a screen reader speaks it
 * without being asked.
 */
export function AlertText({
  children,
  accessibilityLiveRegion = "assertive",
  ...settings
}: TextProps) {
  // Only a text that changes in its place is spoken, so a new view starts without one.
  const [text, setText] = useState<ReactNode>(null);
  useEffect(() => setText(children), [children]);
  return (
    <Text
      // Screen readers say "alert" with this role, also before good news.
      accessibilityRole={accessibilityLiveRegion === "assertive" ? "alert" : undefined}
      accessibilityLiveRegion={accessibilityLiveRegion}
      {...settings}
    >
      {text}
    </Text>
  );
}
