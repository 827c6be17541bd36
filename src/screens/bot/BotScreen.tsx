import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { isServerBotId } from "../../bots/botRecords";
import { serverBotsOutOfSight, useBotsService } from "../../bots/botsService";
import { useBots } from "../../bots/useBots";
import { Btn, go, pageSheets, text, themed, useSheet } from "../../ui";
import { SimBotDetail } from "./SimBotDetail";

/** The page of one bot, or why there is nothing to show. */
export function BotScreen({ id }: { id: string }) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const service = useBotsService();
  const { bots, readAgain } = useBots();
  // The way back may lead to a bot that has moved to the bot server since.
  const bot = bots.find((other) => other.id === id || other.server?.clientRef === id);
  const isServers = isServerBotId(id);
  const reason = isServers ? serverBotsOutOfSight(service) : null;

  function content() {
    if (bot) return <SimBotDetail bot={bot} onChanged={readAgain} />;
    if (isServers && service.mode === "checking") {
      return <View testID="bot-detail-loading" style={[page.panel, sheet.panel]} />;
    }
    return (
      <View
        testID={reason ? `bot-server-${reason}` : "bot-not-found"}
        style={[page.panel, sheet.panel]}
      >
        {reason ? (
          <Text style={sheet.reason}>
            {t(reason === "hidden" ? "bots.server.hidden" : "simBot.statusServerUnavailable")}
          </Text>
        ) : (
          <Text style={page.cardTitle}>{t("common.notFound")}</Text>
        )}
        <Btn
          kind="link"
          role="link"
          label={t("common.backToBots")}
          onPress={() => go("/bots")}
          style={sheet.back}
        />
      </View>
    );
  }

  return <View style={page.workspaceMain}>{content()}</View>;
}

const sheets = themed((c) => ({
  panel: { alignItems: "center", justifyContent: "center", gap: 12, minHeight: 160, padding: 24 },
  reason: { ...text(13, c.textSecondary), lineHeight: 19.5, textAlign: "center" },
  back: { alignSelf: "center" },
}));
