import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { HighDrawdownMark } from "../../backtest/HighDrawdownMark";
import type { BotInstance } from "../../bots/botRecords";
import { go, Tag, Tappable, text, themed, useSheet } from "../../ui";

interface BotNameProps {
  bot: BotInstance;
  /** The worst of its preset in the daily backtest. */
  drawdownPct: number | null | undefined;
}

/** A bot's name, which leads to its page, and what its owner should know of it at a glance. */
export function BotName({ bot, drawdownPct }: BotNameProps) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  return (
    <View style={sheet.column}>
      <Tappable
        accessibilityRole="link"
        hitSlop={{ top: 12, bottom: 12 }}
        onPress={() => go(`/bots/${bot.id}`)}
        style={sheet.row}
      >
        <Text testID="bot-name" numberOfLines={1} style={sheet.name}>
          {bot.name}
        </Text>
        <HighDrawdownMark
          drawdownPct={drawdownPct}
          label={t("common.highDrawdown")}
          size={12}
          testID="high-drawdown-badge"
        />
      </Tappable>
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
