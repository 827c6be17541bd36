import type { ReactNode } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";

interface BoardColumnsProps {
  rank?: ReactNode;
  name: ReactNode;
  figure: ReactNode;
  drawdown?: ReactNode;
}

/**
 * One line of the board, its head included. Where the phone enlarges texts the figures go below the
 * name, which would break within a Chinese word beside them.
 */
export function BoardColumns({ rank, name, figure, drawdown }: BoardColumnsProps) {
  const { fontScale } = useWindowDimensions();
  if (fontScale <= 1) {
    return (
      <View style={styles.line}>
        <View style={styles.rank}>{rank}</View>
        <View style={styles.name}>{name}</View>
        <View style={[styles.figure, styles.wide]}>{figure}</View>
        <View style={styles.figure}>{drawdown}</View>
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
  figure: { alignItems: "flex-end", width: 54 },
  wide: { width: 60 },
  below: { flexDirection: "row", justifyContent: "space-between", gap: 12 },
});
