import type { ComponentProps } from "react";
import { StyleSheet, View } from "react-native";
import { Figure } from "./Figure";
import { inTwoLines } from "./table/inTwoLines";

/** All names that fit beside each other on a narrow phone, in letters. */
const ONE_LINE = 36;

/** Figures beside each other, each as wide as it needs. */
export function FigureRow({ figures }: { figures: readonly ComponentProps<typeof Figure>[] }) {
  const isShort = figures.map(({ label }) => label).join("").length <= ONE_LINE;
  return (
    <View style={styles.row}>
      {figures.map((figure) => (
        <Figure
          key={figure.label}
          {...figure}
          label={isShort ? figure.label : inTwoLines(figure.label, 10)}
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
