import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { CandlePanel } from "../../charts/candles/CandlePanel";
import { DataSourceBadge } from "../../shell/DataSourceBadge";
import { pageSheets, themed, useSheet } from "../../ui";

/** The candles of a bot's market. */
export function BotMarketChart({ symbol }: { symbol: string }) {
  const t = useTranslations("botDetail");
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  return (
    <CandlePanel
      symbol={symbol}
      height={260}
      name="bot-chart"
      inset={16}
      reserve={250}
      style={[page.panel, sheet.card]}
      header={(fullScreenButton) => (
        <View style={sheet.header}>
          <Text style={page.cardTitle}>
            {symbol} {t("liveMarketTitle")}
          </Text>
          <View style={sheet.headerEnd}>
            <DataSourceBadge domain="market" symbol={symbol} variant="live" />
            {fullScreenButton}
          </View>
        </View>
      )}
    />
  );
}

const sheets = themed(() => ({
  card: { padding: 16 },
  header: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    gap: 8,
    marginBottom: 12,
  },
  headerEnd: { flexDirection: "row", alignItems: "center", gap: 10, marginLeft: "auto" },
}));
