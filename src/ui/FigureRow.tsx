import type { ComponentProps } from "react";
import { StyleSheet, View } from "react-native";
import { Figure } from "./Figure";
import { pageSheets } from "./pageSheets";
import { inTwoLines } from "./table/inTwoLines";
import { useSheet } from "./useSheet";

/** A card of figures beside each other, each as wide as it needs. */
export function FigureRow({ figures }: { figures: readonly ComponentProps<typeof Figure>[] }) {
  const page = useSheet(pageSheets);
  return (
    <View style={[page.card, styles.row]}>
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
    padding: 16,
  },
  figure: { flexBasis: "auto" },
});
