import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { HighDrawdownBadge } from "../../backtest/HighDrawdownBadge";
import type { BotInstance } from "../../bots/botRecords";
import { Tag, text, themed, useSheet } from "../../ui";
import { StartBtn } from "./StartBtn";
import { StatusMark } from "./StatusMark";

interface BotNameProps {
  bot: BotInstance;
  /** The worst of its preset in the daily backtest. */
  drawdownPct: number | null | undefined;
  onStart(id: string): Promise<void>;
}

/** A bot's name and what its owner should know of it at a glance; a paused one starts from here. */
export function BotName({ bot, drawdownPct, onStart }: BotNameProps) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  return (
    <View style={sheet.cell}>
      <View style={sheet.texts}>
        <View style={sheet.row}>
          <Text testID="bot-name" numberOfLines={1} style={sheet.name}>
            {bot.name}
          </Text>
          <HighDrawdownBadge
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
      {bot.status === "paused" && <StartBtn bot={bot} onStart={onStart} />}
    </View>
  );
}

const sheets = themed((c) => ({
  // With room for the names that bots are given, and no more: the figures beside them count too.
  cell: { flexDirection: "row", alignItems: "center", gap: 6, maxWidth: 156 },
  texts: { flexGrow: 1, flexShrink: 1, gap: 3 },
  row: { flexDirection: "row", alignItems: "center", gap: 6 },
  state: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 6 },
  name: { ...text(13, c.brandPrimary, "500"), flexShrink: 1 },
  tag: { paddingVertical: 0, paddingHorizontal: 5, backgroundColor: "transparent" },
  tagText: { fontSize: 10 },
}));
