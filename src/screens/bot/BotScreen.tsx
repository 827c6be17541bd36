import { View } from "react-native";
import { useTranslations } from "use-intl";
import { isServerBotId } from "../../bots/botRecords";
import { useBots } from "../../data/useBots";
import { serverBotsOutOfSight, useBotsService } from "../../data/useBotsService";
import { Btn, Card, go, pageSheets, StatePanel, useSheet } from "../../ui";
import { SimBotDetail } from "./SimBotDetail";

/** The page of one bot, or why there is nothing to show. */
export function BotScreen({ id }: { id: string }) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const service = useBotsService();
  const { bots, readAgain } = useBots();
  // The way back may lead to a bot that has moved to the bot server since.
  const bot = bots.find((other) => other.id === id || other.server?.clientRef === id);
  const isServers = isServerBotId(id);
  const reason = isServers ? serverBotsOutOfSight(service) : null;

  function content() {
    if (bot) return <SimBotDetail bot={bot} onChanged={readAgain} />;
    if (isServers && service.mode === "checking") return <Card testID="bot-detail-loading" />;
    const back = (
      <Btn kind="link" role="link" label={t("common.backToBots")} onPress={() => go("/bots")} />
    );
    if (!reason) {
      return <StatePanel testID="bot-not-found" title={t("common.notFound")} action={back} />;
    }
    return (
      <StatePanel
        testID={`bot-server-${reason}`}
        note={t(reason === "hidden" ? "bots.server.hidden" : "simBot.statusServerUnavailable")}
        action={back}
      />
    );
  }

  return <View style={page.content}>{content()}</View>;
}
