import { View } from "react-native";
import { BotRow } from "../../bots/BotRow";
import type { BotInstance } from "../../bots/botRecords";
import { rankSimBots } from "../../bots/rankSimBots";
import { useRunResults } from "../../bots/runResults";
import { Icon, themed, useSheet } from "../../ui";
import { ENGINE_ICON } from "./engineIcons";
import { GoldDisc } from "./GoldDisc";

const BOTS_SHOWN = 3;

/** The bots with the best results. */
export function TopBots({ bots }: { bots: BotInstance[] }) {
  const sheet = useSheet(sheets);
  return (
    <View testID="hv2-bots-list" style={sheet.list}>
      {rankSimBots(bots, useRunResults())
        .slice(0, BOTS_SHOWN)
        .map(({ bot }) => (
          <BotRow
            key={bot.id}
            bot={bot}
            mark={
              <GoldDisc>
                <Icon name={ENGINE_ICON[bot.strategyId]} width={14} color="#ffffff" />
              </GoldDisc>
            }
            style={sheet.row}
            testID={`hv2-bot-${bot.id}`}
          />
        ))}
    </View>
  );
}

const sheets = themed((c) => ({
  list: { borderTopWidth: 1, borderTopColor: c.rowLine },
  row: { borderBottomWidth: 1, borderBottomColor: c.rowLine },
}));
