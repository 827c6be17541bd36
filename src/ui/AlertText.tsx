import { useEffect, useState } from "react";
import { Text, type TextProps } from "react-native";

interface AlertTextProps extends Omit<TextProps, "children"> {
  children: string | null;
}

/** What went wrong, or how something ended: a screen reader speaks it without being asked. */
export function AlertText({ children, ...settings }: AlertTextProps) {
  // Only a text that changes in its place is spoken, so a new view starts without one.
  const [text, setText] = useState<string | null>(null);
  useEffect(() => setText(children), [children]);
  return (
    <Text accessibilityRole="alert" accessibilityLiveRegion="assertive" {...settings}>
      {text}
    </Text>
  );
}
