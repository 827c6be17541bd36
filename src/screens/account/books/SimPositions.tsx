import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { useBookTexts } from "../../../bots/book/useBookTexts";
import { BotRuns } from "../../../data/BotRuns";
import { usePositions } from "../../../data/usePositions";
import { ArrowLink, LongList, pageSheets, useSheet } from "../../../ui";
import { lotsText } from "../../../ui/format";
import { Entry } from "./Entry";

/** What follows the positions that are there, or stands in for them. */
const END_KEY = {
  awaited: "common.loading",
  lacksBars: "simBot.statusUnavailable",
  known: "positions.noPositions",
} as const;

/** The open positions of the bots on simulated money. */
export function SimPositions() {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const { side, money } = useBookTexts();
  const { positions, state, outOfSight, hasOldPrices, runs } = usePositions();
  return (
    <View testID="account-sim-positions" style={{ gap: 8 }}>
      <BotRuns {...runs} />
      <Text style={page.note}>{t("account.center.simPositionsNote")}</Text>
      <ArrowLink label={t("account.center.openPositionsPage")} to="/positions" />
      {outOfSight && <Text style={page.note}>{t(`bots.server.${outOfSight}`)}</Text>}
      <LongList entries={positions}>
        {({ id, symbol, direction, botName, botId, lots, pnlUsd }) => (
          <Entry
            testID={`account-sim-position-${id}`}
            title={`${symbol} · ${side(direction)}`}
            lines={[`${botName || botId} · ${t("botDetail.lots")}: ${lotsText(lots)}`]}
            result={`${t("account.center.simPnl")}: ${money(pnlUsd)}`}
          />
        )}
      </LongList>
      {state !== "outOfSight" && (state !== "known" || positions.length === 0) && (
        <Text style={page.note}>{t(END_KEY[state])}</Text>
      )}
      {hasOldPrices && <Text style={page.note}>{t("simBot.markClose")}</Text>}
    </View>
  );
}
