import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { STRATEGY_BACKTEST_SOURCE } from "../../backtest/datasets";
import { isHighDrawdown } from "../../backtest/highDrawdown";
import type { TierSummary } from "../../backtest/strategyBacktest";
import { useTierSummaries } from "../../backtest/useBacktestRows";
import type { BotInstance } from "../../bots/botRecords";
import { Lucide, Tag, text, themed, useSheet, useTokens } from "../../ui";

/** A bot's name, and what its owner should know of it at a glance. */
export function BotName({ bot }: { bot: BotInstance }) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  const { loss } = useTokens();
  const tiers: Record<string, TierSummary> | null = useTierSummaries(STRATEGY_BACKTEST_SOURCE);
  return (
    <View style={sheet.column}>
      <View style={sheet.row}>
        <Text testID="bot-name" numberOfLines={1} style={sheet.name}>
          {bot.name}
        </Text>
        {isHighDrawdown(tiers?.[bot.presetId] ?? null) && (
          <View
            testID="high-drawdown-badge"
            accessible
            accessibilityLabel={t("common.highDrawdown")}
          >
            <Lucide name="ShieldAlert" width={12} color={loss} />
          </View>
        )}
      </View>
      {bot.runsOn === "browser" && (
        <Tag
          testID="bot-in-browser"
          accessibilityLabel={t("bots.server.browserTagTitle")}
          style={sheet.tag}
          textStyle={sheet.tagText}
        >
          {t("bots.server.browserTag")}
        </Tag>
      )}
    </View>
  );
}

const sheets = themed((c) => ({
  column: { alignItems: "flex-start", gap: 3 },
  row: { flexDirection: "row", alignItems: "center", gap: 6 },
  name: { ...text(13, c.textPrimary, "500"), flexShrink: 1, maxWidth: 150 },
  tag: { paddingVertical: 0, paddingHorizontal: 5, backgroundColor: "transparent" },
  tagText: { fontSize: 10 },
}));
