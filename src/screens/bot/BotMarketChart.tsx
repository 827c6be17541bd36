import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { CandlePanel } from "../../charts/candles/CandlePanel";
import { DataSourceBadge } from "../../shell/DataSourceBadge";
import { pageSheets, useSheet } from "../../ui";

/** The candles of a bot's market. */
export function BotMarketChart({ symbol }: { symbol: string }) {
  const t = useTranslations("botDetail");
  const page = useSheet(pageSheets);
  return (
    <CandlePanel
      symbol={symbol}
      height={260}
      name="bot-chart"
      inset={16}
      reserve={250}
      style={[page.card, styles.card]}
      header={(fullScreenButton) => (
        <View style={styles.header}>
          <Text accessibilityRole="header" style={page.cardTitle}>
            {symbol} {t("liveMarketTitle")}
          </Text>
          <View style={styles.headerEnd}>
            <DataSourceBadge domain="market" symbol={symbol} variant="live" />
            {fullScreenButton}
          </View>
        </View>
      )}
    />
  );
}

const styles = StyleSheet.create({
  card: { padding: 16 },
  header: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    gap: 8,
    marginBottom: 12,
  },
  headerEnd: {
    flexDirection: "row",
    flexWrap: "wrap",
    flexShrink: 1,
    alignItems: "center",
    gap: 10,
    marginLeft: "auto",
  },
});
