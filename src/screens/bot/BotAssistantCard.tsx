import { StyleSheet, Text, View } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import type { BotInstance } from "../../bots/botRecords";
import { useDataValue } from "../../data/useData";
import type { SimSummary } from "../../engine/simulation/simSummary";
import { LIVE_SOURCE } from "../../market/marketState";
import { useSymbolRegime } from "../../market/regime/useSymbolRegime";
import { defaultDecimals } from "../../market/symbols";
import { Card, pageSheets, Tag, useSheet, useTokens } from "../../ui";
import { buildAssistantNote } from "./buildAssistantNote";

interface BotAssistantCardProps {
  bot: BotInstance;
  summary: SimSummary | null;
}

export function BotAssistantCard({ bot, summary }: BotAssistantCardProps) {
  const t = useTranslations();
  const locale = useLocale();
  const page = useSheet(pageSheets);
  const { gain, brandPrimary } = useTokens();
  const state = useDataValue((data) => data.marketState.state);
  const isLive = useDataValue((data) => data.marketState.source === LIVE_SOURCE);
  const quote = useDataValue((data) => data.getQuote(bot.symbol));
  const regime = useSymbolRegime(bot.symbol, isLive);
  const { chip, headline, lines } = buildAssistantNote(
    {
      bot,
      summary,
      market: {
        isLive,
        state,
        bid: quote?.bid ?? null,
        quoteStale: quote?.stale ?? false,
        regime,
      },
      decimals: quote?.decimals ?? defaultDecimals(bot.symbol),
    },
    t,
    locale,
  );
  const tone = { ok: gain, warn: brandPrimary, muted: undefined }[chip.tone];
  return (
    <Card testID="ai-assistant-card">
      <View style={styles.head}>
        <Text accessibilityRole="header" style={page.sectionTitle}>
          {t("botDetail.assistant.title")}
        </Text>
        <Tag testID="ai-assistant-chip" tone={tone}>
          {chip.text}
        </Tag>
      </View>
      <View style={styles.lines}>
        <Text testID="ai-assistant-headline" style={page.boxTitle}>
          {headline}
        </Text>
        {lines.map((line, at) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a line's figures change in its place
          <Text key={at} testID="ai-assistant-line" style={page.note}>
            {line}
          </Text>
        ))}
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  head: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    justifyContent: "space-between",
    gap: 8,
  },
  lines: { gap: 8 },
});
