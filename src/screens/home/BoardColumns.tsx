import type { ReactNode } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { LARGE_FONT } from "../../ui";

interface BoardColumnsProps {
  rank: ReactNode;
  name: ReactNode;
  figure: ReactNode;
  drawdown: ReactNode;
}

/** One line of the board, its head included. In a large font the figures go below the name. */
export function BoardColumns({ rank, name, figure, drawdown }: BoardColumnsProps) {
  const { fontScale } = useWindowDimensions();
  // As wide as a figure is in the system's font size.
  const widthOf = (figureWidth: number) => ({ width: figureWidth * fontScale });
  if (fontScale < LARGE_FONT) {
    return (
      <View style={styles.line}>
        <View style={styles.rank}>{rank}</View>
        <View style={styles.name}>{name}</View>
        <View style={[styles.figure, widthOf(60)]}>{figure}</View>
        <View style={[styles.figure, widthOf(54)]}>{drawdown}</View>
      </View>
    );
  }
  return (
    <View style={styles.line}>
      <View style={styles.rank}>{rank}</View>
      <View style={styles.name}>
        {name}
        <View style={styles.below}>
          {figure}
          {drawdown}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: "row", alignItems: "center", gap: 7 },
  rank: { alignItems: "center", width: 24 },
  name: { flex: 1, minWidth: 0, gap: 1 },
  figure: { alignItems: "flex-end" },
  below: { flexDirection: "row", justifyContent: "space-between", gap: 12 },
});
