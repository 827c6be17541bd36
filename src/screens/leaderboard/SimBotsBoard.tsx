import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { BotRow } from "../../bots/BotRow";
import { isOnAccount } from "../../bots/botRecords";
import { rankSimBots } from "../../bots/results/rankSimBots";
import { useRunResults } from "../../bots/results/runResults";
import { useBots } from "../../data/useBots";
import { serverBotsOutOfSight, useBotsService } from "../../data/useBotsService";
import { Btn, go, Heading, pageSheets, StatePanel, Tag, useSheet, useTokens } from "../../ui";
import { RankBox } from "./RankBox";

const BOTS_SHOWN = 10;

/** The user's bots by what their strategies made. */
export function SimBotsBoard() {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const { brandPrimary } = useTokens();
  const service = useBotsService();
  const { bots } = useBots();
  const ranked = rankSimBots(bots, useRunResults()).slice(0, BOTS_SHOWN);
  const reason = serverBotsOutOfSight(service);
  const isChecking = service.mode === "checking";

  function list() {
    if (ranked.length > 0) {
      return (
        <>
          <Text testID="lb-bots-asof" style={page.smallPrint}>
            {t("leaderboard.myBots.asOf")}
          </Text>
          <View testID="lb-bots-list" style={styles.list}>
            {ranked.map(({ bot, rank }) => (
              <BotRow
                key={bot.id}
                bot={bot}
                mark={<RankBox rank={rank} />}
                tag={
                  !isOnAccount(bot) && (
                    <Tag testID="lb-bot-sim" tone={brandPrimary} style={styles.tag}>
                      {t("leaderboard.myBots.simulated")}
                    </Tag>
                  )
                }
                style={[page.panel, styles.bot]}
                testID={`lb-bot-row-${bot.id}`}
                resultTestID="lb-bot-pnl"
              />
            ))}
          </View>
        </>
      );
    }
    if (isChecking) return <Text style={page.note}>{t("overview.bots.loading")}</Text>;
    const create = (
      <Btn
        kind="link"
        role="link"
        label={t("leaderboard.myBots.create")}
        onPress={() => go("/bots/new")}
        testID="lb-bots-create"
      />
    );
    // That there are none is known only where the bot server isn't out of sight.
    if (reason) return create;
    return (
      <StatePanel testID="lb-bots-empty" note={t("leaderboard.myBots.empty")} action={create} />
    );
  }

  return (
    <View testID="lb-bots" style={styles.board}>
      <View style={page.rule} />
      <Heading title={t("leaderboard.myBots.title")} subtitle={t("leaderboard.myBots.intro")} />
      {reason && (
        <Text role="status" testID="lb-bots-server" style={page.smallPrint}>
          {t(`bots.server.${reason}`)}
        </Text>
      )}
      {list()}
    </View>
  );
}

const styles = StyleSheet.create({
  board: { gap: 12 },
  list: { gap: 8 },
  bot: { padding: 10 },
  /** The bot's name gives way instead. */
  tag: { flexShrink: 0, paddingVertical: 1, paddingHorizontal: 6 },
});
