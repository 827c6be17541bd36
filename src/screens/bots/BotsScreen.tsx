import { useState } from "react";
import { View } from "react-native";
import { useTranslations } from "use-intl";
import { actionErrorKey, type FailedAction } from "../../bots/actionErrorKey";
import { isOnAccount } from "../../bots/botRecords";
import { BotRuns } from "../../data/BotRuns";
import { useBots } from "../../data/useBots";
import { serverBotsOutOfSight, useBotsService } from "../../data/useBotsService";
import { useDataValue } from "../../data/useData";
import { announce } from "../../platform/announce";
import { DataSourceBadge } from "../../shell/DataSourceBadge";
import { AlertText, ButtonGroup, Card, Heading, pageSheets, StatePanel, useSheet } from "../../ui";
import { BotsServerNotice } from "./BotsServerNotice";
import { BotsTable } from "./BotsTable";
import { BotTotals } from "./BotTotals";
import { CreateBotBtn } from "./CreateBotBtn";

/** Stand for the bots of a server that was never asked before. */
const AWAITED_ROWS = 3;

const FILTERS = ["all", "running", "paused", "stopped"] as const;

/** The user's bots, wherever they run. */
export function BotsScreen() {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const provider = useDataValue((data) => data.provider);
  const service = useBotsService();
  const { bots, readAgain } = useBots();
  const [filter, setFilter] = useState<(typeof FILTERS)[number]>("all");
  const [failedStart, setFailedStart] = useState<(FailedAction & { id: string }) | null>(null);
  const startError =
    failedStart &&
    actionErrorKey(
      failedStart,
      bots.find(({ id }) => id === failedStart.id),
    );

  async function start(id: string) {
    setFailedStart(null);
    const result = await provider.startBot(id);
    readAgain();
    if (!result.ok) setFailedStart({ id, code: result.code, wished: "running" });
    // The pressed button has gone.
    else announce(`${bots.find((bot) => bot.id === id)?.name} · ${t("common.running")}`);
  }

  const isChecking = service.mode === "checking";
  // That there are none is known only with the bot server's answer.
  const isUnknown = bots.length === 0 && serverBotsOutOfSight(service) !== null;
  const allSimulated = !bots.some(isOnAccount);
  const shown = bots.filter((bot) => filter === "all" || bot.status === filter);

  function list() {
    if (isChecking || shown.length > 0) {
      const awaited = service.awaitedBots || (shown.length === 0 ? AWAITED_ROWS : 0);
      return <BotsTable bots={shown} awaited={isChecking ? awaited : 0} onStart={start} />;
    }
    if (bots.length > 0) {
      return <StatePanel testID="bots-filter-empty" note={t("bots.empty.filtered")} />;
    }
    return (
      <StatePanel
        testID="bots-empty"
        title={t("bots.empty.title")}
        note={t("bots.empty.body")}
        action={<CreateBotBtn testID="bots-empty-create" />}
      />
    );
  }

  return (
    <View style={page.content}>
      <BotRuns bots={bots} />
      <Heading
        ofPage
        title={t("pages.bots.title")}
        subtitle={t(service.stale ? "simBot.serverStale" : "pages.bots.subtitle")}
        end={
          <View style={page.besideTitle}>
            {allSimulated && <DataSourceBadge />}
            <CreateBotBtn testID="create-bot-nav-btn" />
          </View>
        }
      />
      <BotsServerNotice service={service} onMoved={readAgain} />
      <BotTotals bots={isChecking || isUnknown ? null : bots} />
      {startError && (
        <AlertText testID="bots-start-error" style={page.problem}>
          {t(startError)}
        </AlertText>
      )}
      {!isUnknown && (
        <Card>
          <ButtonGroup
            look="filled"
            label={t("bots.colStatus")}
            labelHidden
            options={FILTERS.map((id) => ({ id, label: t(`bots.filter.${id}`) }))}
            value={filter}
            onChange={setFilter}
            testPrefix="bots-filter"
          />
          {list()}
        </Card>
      )}
    </View>
  );
}
