import { Text, useWindowDimensions, View } from "react-native";
import { useTranslations } from "use-intl";
import { formatTierDrawdown, formatTierReturn } from "../../backtest/figureTexts";
import type { TierSummary } from "../../backtest/strategyBacktest";
import { figures, text, themed, useColors, useSheet } from "../../ui";
import { changeColor } from "./changeColor";

interface PresetStatsProps {
  /** Null while there is none. */
  summary: TierSummary | null;
  returnTestID: string;
}

/** What a preset made over all markets, and how far it fell. */
export function PresetStats({ summary, returnTestID }: PresetStatsProps) {
  const t = useTranslations("strategyFrame");
  const sheet = useSheet(sheets);
  const colors = useColors();
  const tone = changeColor(colors, summary?.medianReturnPct);
  // A phone would break a value rather than keep its room; in a large font it takes a line of its own.
  const room = { flexBasis: 50 * Math.max(1, useWindowDimensions().fontScale) };
  return (
    <View style={sheet.row}>
      <View accessible style={[sheet.figure, room]}>
        <Text style={sheet.label}>{t("medianReturn")}</Text>
        <Text testID={returnTestID} style={[sheet.value, tone && { color: tone }]}>
          {formatTierReturn(summary)}
        </Text>
      </View>
      <View accessible style={[sheet.figure, sheet.last, room]}>
        <Text style={[sheet.label, sheet.right]}>{t("worstDd")}</Text>
        <Text style={sheet.value}>{formatTierDrawdown(summary)}</Text>
      </View>
    </View>
  );
}

const sheets = themed((c, pick) => ({
  row: { flexDirection: "row", flexWrap: "wrap", alignItems: "flex-end", gap: 8 },
  figure: { flexGrow: 1, gap: 3 },
  last: { alignItems: "flex-end" },
  label: { ...text(10, c.textSecondary), lineHeight: 13 },
  right: { textAlign: "right" },
  value: { ...text(15, pick("#d3d6dc", "#333333"), "500"), ...figures },
}));
