import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { BotInstance } from "../../bots/botRecords";
import { Lucide, Tag, text, themed, useSheet, useTokens } from "../../ui";

interface BotNameProps {
  bot: BotInstance;
  /** Its preset has lost much in the daily backtest. */
  isRisky: boolean;
}

/** A bot's name, and what its owner should know of it at a glance. */
export function BotName({ bot, isRisky }: BotNameProps) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  const { loss } = useTokens();
  return (
    <View style={sheet.column}>
      <View style={sheet.row}>
        <Text testID="bot-name" numberOfLines={1} style={sheet.name}>
          {bot.name}
        </Text>
        {isRisky && (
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
  // With room for the names that bots are given.
  row: { flexDirection: "row", alignItems: "center", gap: 6, maxWidth: 144 },
  name: { ...text(13, c.textPrimary, "500"), flexShrink: 1 },
  tag: { paddingVertical: 0, paddingHorizontal: 5, backgroundColor: "transparent" },
  tagText: { fontSize: 10 },
}));
