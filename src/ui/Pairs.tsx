import { Children, type ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { ReadTogether } from "./ReadTogether";

interface PairsProps {
  /** Between the items. */
  gap?: number;
  testID?: string;
  children: ReactNode;
}

/** Two to a row and equally high; a last one by itself keeps to its half. */
export function Pairs({ gap = 10, testID, children }: PairsProps) {
  return (
    <View testID={testID} style={[styles.rows, { margin: -gap / 2 }]}>
      {Children.map(children, (child) => (
        <ReadTogether style={[styles.half, { padding: gap / 2 }]}>{child}</ReadTogether>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  rows: { flexDirection: "row", flexWrap: "wrap" },
  half: { width: "50%" },
});
