import type { ReactNode } from "react";
import { View } from "react-native";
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
  return (
    <View style={sheet.line}>
      <View style={sheet.rank}>{rank}</View>
      <View style={sheet.name}>{name}</View>
      <View style={sheet.figure}>{figure}</View>
      <View style={sheet.drawdown}>{drawdown}</View>
    </View>
  );
}

const sheets = themed(() => ({
  line: { flexDirection: "row", alignItems: "center", gap: 7 },
  rank: { alignItems: "center", width: 24 },
  name: { flex: 1, minWidth: 0, gap: 1 },
  figure: { alignItems: "flex-end", minWidth: 60 },
  drawdown: { alignItems: "flex-end", minWidth: 54 },
}));
