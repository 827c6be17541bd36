import type { ReactNode } from "react";
import { useWindowDimensions, View } from "react-native";
import { themed, useSheet } from "../../ui";

interface BoardColumnsProps {
  rank: ReactNode;
  name: ReactNode;
  figure: ReactNode;
  drawdown: ReactNode;
}

/** One line of the board, its head included. */
export function BoardColumns({ rank, name, figure, drawdown }: BoardColumnsProps) {
  const sheet = useSheet(sheets);
  // As wide as a figure is in the system's font size.
  const { fontScale } = useWindowDimensions();
  return (
    <View style={sheet.line}>
      <View style={sheet.rank}>{rank}</View>
      <View style={sheet.name}>{name}</View>
      <View style={[sheet.figure, { width: 60 * fontScale }]}>{figure}</View>
      <View style={[sheet.figure, { width: 54 * fontScale }]}>{drawdown}</View>
    </View>
  );
}

const sheets = themed(() => ({
  line: { flexDirection: "row", alignItems: "center", gap: 7 },
  rank: { alignItems: "center", width: 24 },
  name: { flex: 1, minWidth: 0, gap: 1 },
  figure: { alignItems: "flex-end" },
}));
