import { type ReactNode, useEffect, useState } from "react";
import { Text, type TextProps } from "react-native";

interface AlertTextProps extends TextProps {
  /** Tells how something ended or what comes next, and lets the screen reader finish its sentence. */
  polite?: boolean;
}

/** What went wrong, or other news: a screen reader speaks it without being asked. */
export function AlertText({ children, polite = false, ...settings }: AlertTextProps) {
  // Only a text that changes in its place is spoken, so a new view starts without one.
  const [text, setText] = useState<ReactNode>(null);
  useEffect(() => setText(children), [children]);
  return (
    <Text
      // Screen readers say "alert" with this role, also before good news.
      accessibilityRole={polite ? undefined : "alert"}
      accessibilityLiveRegion={polite ? "polite" : "assertive"}
      {...settings}
    >
      {text}
    </Text>
  );
}
