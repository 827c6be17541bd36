import type { ComponentProps } from "react";
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { takeTouch } from "./doubleTap";

interface TappableProps extends Omit<ComponentProps<typeof Pressable>, "onPressIn"> {
  style?: StyleProp<ViewStyle>;
}

/** What can be pressed. It fades while it is held, so that every press is answered at once. */
export function Tappable({ style, ...settings }: TappableProps) {
  const { accessibilityRole: role, "aria-selected": selected } = settings;
  return (
    <Pressable
      // Of a button and of a link, a browser tells a screen reader only these.
      aria-pressed={role === "button" ? selected : undefined}
      aria-current={role === "link" ? selected : undefined}
      {...settings}
      onPressIn={takeTouch}
      style={({ pressed }) => [style, pressed && styles.held]}
    />
  );
}

const styles = StyleSheet.create({ held: { opacity: 0.6 } });
