import { Children, type ReactNode } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { ReadTogether } from "./ReadTogether";

/** From this scale on a phone has no room for two texts side by side. */
export const LARGE_FONT = 1.4;

interface PairsProps {
  /** Between the items. */
  gap?: number;
  testID?: string;
  children: ReactNode;
}

/**
 * Two to a row and equally high; a last one by itself keeps to its half. In a large font each has a row
 * of its own.
 */
export function Pairs({ gap = 10, testID, children }: PairsProps) {
  const width = useWindowDimensions().fontScale < LARGE_FONT ? "50%" : "100%";
  return (
    <View testID={testID} style={[styles.rows, { margin: -gap / 2 }]}>
      {Children.map(children, (child) => (
        <ReadTogether style={{ width, padding: gap / 2 }}>{child}</ReadTogether>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  rows: { flexDirection: "row", flexWrap: "wrap" },
});
