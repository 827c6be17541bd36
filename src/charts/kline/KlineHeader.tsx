import type { ReactNode } from "react";
import { Text, View } from "react-native";
import { figures, text, themed, useSheet } from "../../ui";
import type { KlineLabels } from "./useKlineLabels";

/** What a page puts into the chart's header. */
export interface KlineHeaderParts {
  /** After the title. */
  titleExtra?: ReactNode;
  /** Before the count of bars; on a narrow window in a row with it, below the title. */
  headerQuote?: ReactNode;
  /** At the end. */
  headerAction?: ReactNode;
}

interface KlineHeaderProps extends KlineHeaderParts {
  symbol: string;
  count: number;
  labels: KlineLabels;
  isWide: boolean;
}

export function KlineHeader(props: KlineHeaderProps) {
  const { symbol, count, labels, isWide, titleExtra, headerQuote, headerAction } = props;
  const sheet = useSheet(sheets);
  const hasOwnRow = headerQuote !== undefined && !isWide;
  return (
    <View style={sheet.header}>
      <Text style={sheet.symbol}>{symbol}</Text>
      <Text style={sheet.title}>{labels.title}</Text>
      {titleExtra}
      <View style={[sheet.end, hasOwnRow && sheet.ownRow]}>
        <View style={hasOwnRow && sheet.quote}>{headerQuote}</View>
        <View style={sheet.tools}>
          <Text testID="market-candle-count" style={sheet.count}>
            {labels.bars} {count}
          </Text>
          {headerAction}
        </View>
      </View>
    </View>
  );
}

const sheets = themed((c) => ({
  header: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    columnGap: 8,
    rowGap: 6,
    marginBottom: 8,
  },
  symbol: text(15, c.textPrimary, "700"),
  title: text(12, c.textSecondary),
  end: { flexDirection: "row", alignItems: "center", columnGap: 10, marginLeft: "auto" },
  ownRow: { flexWrap: "wrap", width: "100%" },
  // It may take two lines to leave the tools beside it, and keeps their room.
  quote: { flexGrow: 1, flexBasis: 100, justifyContent: "center", minHeight: 36 },
  tools: { flexDirection: "row", alignItems: "center", gap: 10, marginLeft: "auto" },
  count: { ...text(11, c.textSecondary), ...figures, minWidth: 50, textAlign: "right" },
}));
