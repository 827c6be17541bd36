import type { ComponentProps } from "react";
import { StyleSheet, View } from "react-native";
import { Figure } from "./Figure";
import { inTwoLines } from "./table/inTwoLines";

/** Figures beside each other, each as wide as it needs. */
export function FigureRow({ figures }: { figures: readonly ComponentProps<typeof Figure>[] }) {
  return (
    <View style={styles.row}>
      {figures.map((figure) => (
        <Figure
          key={figure.label}
          {...figure}
          label={inTwoLines(figure.label, 10)}
          style={styles.figure}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "flex-end",
    gap: 12,
  },
  figure: { flexBasis: "auto" },
});
