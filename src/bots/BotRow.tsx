/*
 * Draws one bot as a pressable row: a mark, the name with a tag, a line about the bot, and its
 * result at the right. The result comes from the run's simulated profit through useRunResult, not
 * from the caller, who adds only marks, colours and test ids. Without a result the percentage
 * falls to a dash and the money line is left out.
 */
import type { ReactNode } from "react";
import { type StyleProp, Text, useWindowDimensions, View, type ViewStyle } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import {
  changeTone,
  figures,
  go,
  Tappable,
  type ThemeTokens,
  text,
  themed,
  useSheet,
  useTokens,
} from "../ui";
import { formatOrDash, formatSignedCurrency, formatSignedPct } from "../ui/format";
import type { BotInstance } from "./botRecords";
import { botHref } from "./pageLinks";
import { useRunResult } from "./results/runResults";

/**
 * A least height, not a fixed one: enlarged texts that wrap make the row taller.
 */
export const BOT_ROW_HEIGHT = 50;

interface BotRowProps {
  bot: BotInstance;
  /** Stands before the bot's name: its engine's sign, its rank. */
  mark: ReactNode;
  /** Follows the bot's name. */
  tag?: ReactNode;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  /** Of the result in percent. */
  resultTestID?: string;
  /** A page's own colours for a gain and a loss. */
  tones?: Pick<ThemeTokens, "gain" | "loss">;
}

/** One of the user's bots in a list by result; leads to its page. */
export function BotRow({ bot, mark, tag, style, testID, resultTestID, tones }: BotRowProps) {
  const t = useTranslations();
  const locale = useLocale();
  const sheet = useSheet(sheets);
  // The page's tones are spread last and so replace the theme's gain and loss; when there are
  // none, spreading undefined changes nothing.
  const tokens = { ...useTokens(), ...tones };
  // Above the normal font scale the tag may wrap below the name, and the line about the bot may
  // take three lines instead of one.
  const isEnlarged = useWindowDimensions().fontScale > 1;
  const { id, name, strategyId, symbol, status } = bot;
  const pnl = useRunResult(bot)?.simulatedPnl;
  // The tone for a percentage that is neither gain nor loss: stronger when there is a result,
  // paler when there is only a dash.
  const flat = pnl ? "textPrimary" : "textSecondary";
  const about = [
    t(`strategy.${strategyId}.name`),
    symbol,
    t(`leaderboard.myBots.status.${status}`),
  ];
  return (
    <Tappable
      testID={testID}
      accessibilityRole="link"
      onPress={() => go(botHref(id))}
      style={[sheet.row, style]}
    >
      {mark}
      <View style={sheet.names}>
        <View style={[sheet.nameLine, isEnlarged && sheet.twoLines]}>
          <Text numberOfLines={1} style={sheet.name}>
            {name}
          </Text>
          {tag}
        </View>
        <Text numberOfLines={isEnlarged ? 3 : 1} style={sheet.small}>
          {about.join(" · ")}
        </Text>
      </View>
      <View>
        <Text
          testID={resultTestID}
          style={[sheet.percent, { color: tokens[changeTone(pnl?.percent, flat)] }]}
        >
          {formatOrDash(pnl?.percent, formatSignedPct)}
        </Text>
        {pnl && (
          <Text style={[sheet.small, sheet.money]}>
            {formatSignedCurrency(pnl.absolute, "USD", locale)}
          </Text>
        )}
      </View>
    </Tappable>
  );
}

/**
 * The names take all the free width, which keeps results at the right edge and shortens long
 * names.
 */
const sheets = themed((c) => ({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: 9,
    minHeight: BOT_ROW_HEIGHT,
    paddingVertical: 6,
  },
  names: { flex: 1, gap: 2 },
  nameLine: { flexDirection: "row", alignItems: "center", gap: 6 },
  /** Where texts are enlarged, a tag would leave no room for the name. */
  twoLines: { flexWrap: "wrap" },
  name: { ...text(12, c.textPrimary, "500"), flexShrink: 1 },
  small: text(10, c.textSecondary),
  percent: { ...text(13, c.textPrimary), ...figures, textAlign: "right" },
  money: { ...figures, textAlign: "right" },
}));
