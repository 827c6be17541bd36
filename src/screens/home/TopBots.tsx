import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { BOT_ROW_HEIGHT, BotRow } from "../../bots/BotRow";
import type { BotInstance } from "../../bots/botRecords";
import { rankSimBots } from "../../bots/results/rankSimBots";
import { useRunResults } from "../../bots/results/runResults";
import { GoldDisc, Icon, themed, useColors, useSheet } from "../../ui";
import { ENGINE_ICON } from "./engineIcons";
import { homeSheets } from "./homeSheets";

const BOTS_SHOWN = 3;

interface TopBotsProps {
  bots: BotInstance[];
  /** How many more the bot server may add. */
  awaited: number;
}

/** The bots with the best results. */
export function TopBots({ bots, awaited }: TopBotsProps) {
  const sheet = useSheet(sheets);
  const t = useTranslations("overview.bots");
  const home = useSheet(homeSheets);
  const { green: gain, red: loss } = useColors();
  const rows = Math.min(BOTS_SHOWN, bots.length + awaited);
  const ranked = rankSimBots(bots, useRunResults()).slice(0, BOTS_SHOWN);
  return (
    <View testID="hv2-bots-list" style={[sheet.list, { minHeight: 1 + rows * BOT_ROW_HEIGHT }]}>
      {ranked.map(({ bot }) => (
        <BotRow
          key={bot.id}
          bot={bot}
          mark={
            <GoldDisc>
              <Icon name={ENGINE_ICON[bot.strategyId]} width={14} color="#ffffff" />
            </GoldDisc>
          }
          tones={{ gain, loss }}
          style={sheet.row}
          testID={`hv2-bot-${bot.id}`}
        />
      ))}
      {bots.length < rows && <Text style={[home.smallPrint, sheet.awaited]}>{t("loading")}</Text>}
    </View>
  );
}

const sheets = themed((c) => ({
  list: { borderTopWidth: 1, borderTopColor: c.rowLine },
  awaited: { paddingTop: 12 },
  row: { borderBottomWidth: 1, borderBottomColor: c.rowLine },
}));
