import { Text, View } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { rankSimBots } from "../../backtest/boards/rankSimBots";
import type { BotInstance } from "../../bots/botRecords";
import {
  figures,
  go,
  Icon,
  Tappable,
  text,
  themed,
  toneStyle,
  useColors,
  useSheet,
} from "../../ui";
import { formatSignedCurrency, formatSignedPct } from "../../ui/format";
import { ENGINE_ICON } from "./engineIcons";
import { GoldDisc } from "./GoldDisc";
import { toneOf } from "./tones";

const BOTS_SHOWN = 3;

/** The bots with the best results. */
export function TopBots({ bots }: { bots: BotInstance[] }) {
  const sheet = useSheet(sheets);
  return (
    <View testID="hv2-bots-list" style={sheet.list}>
      {rankSimBots(bots)
        .slice(0, BOTS_SHOWN)
        .map(({ bot }) => (
          <BotRow key={bot.id} bot={bot} />
        ))}
    </View>
  );
}

function BotRow({ bot }: { bot: BotInstance }) {
  const t = useTranslations();
  const locale = useLocale();
  const sheet = useSheet(sheets);
  const colors = useColors();
  const { id, name, strategyId, symbol, status, pnlPending, simulatedPnl } = bot;
  const about = [
    t(`strategy.${strategyId}.name`),
    symbol,
    t(`leaderboard.myBots.status.${status}`),
  ];
  return (
    <Tappable
      testID={`hv2-bot-${id}`}
      accessibilityRole="link"
      onPress={() => go(`/bots/${id}`)}
      style={sheet.row}
    >
      <GoldDisc>
        <Icon name={ENGINE_ICON[strategyId]} width={14} color="#ffffff" />
      </GoldDisc>
      <View style={sheet.names}>
        <Text numberOfLines={1} style={sheet.name}>
          {name}
        </Text>
        <Text numberOfLines={1} style={sheet.small}>
          {about.join(" · ")}
        </Text>
      </View>
      {pnlPending ? (
        <Text style={sheet.small}>—</Text>
      ) : (
        <View>
          <Text style={[sheet.percent, toneStyle(colors, toneOf(simulatedPnl.percent))]}>
            {formatSignedPct(simulatedPnl.percent)}
          </Text>
          <Text style={[sheet.small, sheet.money]}>
            {formatSignedCurrency(simulatedPnl.absolute, "USD", locale)}
          </Text>
        </View>
      )}
    </Tappable>
  );
}

const sheets = themed((c) => ({
  list: { borderTopWidth: 1, borderTopColor: c.rowLine },
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: 9,
    minHeight: 50,
    borderBottomWidth: 1,
    borderBottomColor: c.rowLine,
  },
  names: { flex: 1, gap: 2 },
  name: text(12, c.ink, "500"),
  small: text(10, c.textSecondary),
  percent: { ...text(13, c.ink), ...figures, textAlign: "right" },
  money: { ...figures, textAlign: "right" },
}));
