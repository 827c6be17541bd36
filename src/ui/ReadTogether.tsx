import type { ReactNode } from "react";
import { type StyleProp, View, type ViewStyle } from "react-native";

interface ReadTogetherProps {
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/**
 * Keeps a part of the page together for a screen reader. A phone leaves out views that only arrange
 * others, and has what is left read from the screen's one side to the other, row by row. This one has
 * no identifier, since all texts in one that has would be read at once.
 */
export function ReadTogether(part: ReadTogetherProps) {
  return <View collapsable={false} {...part} />;
}
