import type { ReactNode } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";

interface BoardColumnsProps {
  rank: ReactNode;
  name: ReactNode;
  figure: ReactNode;
  drawdown: ReactNode;
}

/** One line of the board, its head included. */
export function BoardColumns({ rank, name, figure, drawdown }: BoardColumnsProps) {
  // As wide as a figure is in the system's font size.
  const { fontScale } = useWindowDimensions();
  return (
    <View style={styles.line}>
      <View style={styles.rank}>{rank}</View>
      <View style={styles.name}>{name}</View>
      <View style={[styles.figure, { width: 60 * fontScale }]}>{figure}</View>
      <View style={[styles.figure, { width: 54 * fontScale }]}>{drawdown}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: "row", alignItems: "center", gap: 7 },
  rank: { alignItems: "center", width: 24 },
  name: { flex: 1, minWidth: 0, gap: 1 },
  figure: { alignItems: "flex-end" },
});
