import { Text, View } from "react-native";
import { figures, text, themed, useSheet } from "../../ui";
import { formatOrDash } from "../../ui/format";

interface RankBoxProps {
  /** Null for an entry that a board can't place. */
  rank: number | null;
  testID?: string;
}

/** An entry's place on a board. */
export function RankBox({ rank, testID }: RankBoxProps) {
  const sheet = useSheet(sheets);
  return (
    <View testID={testID} style={sheet.box}>
      <Text style={sheet.rank}>{formatOrDash(rank)}</Text>
    </View>
  );
}

const sheets = themed((c) => ({
  box: {
    alignItems: "center",
    justifyContent: "center",
    minWidth: 28,
    minHeight: 28,
    paddingHorizontal: 4,
    borderWidth: 1,
    borderColor: c.borderSubtle,
    borderRadius: 6,
  },
  rank: { ...text(12, c.textPrimary, "600"), ...figures },
}));
