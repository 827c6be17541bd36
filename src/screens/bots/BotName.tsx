import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { HighDrawdownMark } from "../../backtest/HighDrawdownMark";
import type { BotInstance } from "../../bots/botRecords";
import { Tag, text, themed, useSheet } from "../../ui";
import { StatusMark } from "./StatusMark";

interface BotNameProps {
  bot: BotInstance;
  /** The worst of its preset in the daily backtest. */
  drawdownPct: number | null | undefined;
}

/** A bot's name and what its owner should know of it at a glance. */
export function BotName({ bot, drawdownPct }: BotNameProps) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  return (
    <View style={sheet.column}>
      <View style={sheet.row}>
        <Text testID="bot-name" numberOfLines={1} style={sheet.name}>
          {bot.name}
        </Text>
        <HighDrawdownMark
          drawdownPct={drawdownPct}
          label={t("common.highDrawdown")}
          size={12}
          testID="high-drawdown-badge"
        />
      </View>
      <View style={sheet.state}>
        <StatusMark status={bot.status} />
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
    </View>
  );
}

const sheets = themed((c) => ({
  column: { alignItems: "flex-start", gap: 3 },
  // With room for the names that bots are given.
  row: { flexDirection: "row", alignItems: "center", gap: 6, maxWidth: 144 },
  state: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 6, maxWidth: 144 },
  name: { ...text(13, c.brandPrimary, "500"), flexShrink: 1 },
  tag: { paddingVertical: 0, paddingHorizontal: 5, backgroundColor: "transparent" },
  tagText: { fontSize: 10 },
}));
