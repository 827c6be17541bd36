import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { actionErrorKey } from "../../bots/actionErrorKey";
import { useBotsService } from "../../bots/botsService";
import { useBots } from "../../bots/useBots";
import { useDataValue } from "../../data/useData";
import { createStore } from "../../platform/createStore";
import { DataSourceBadge } from "../../shell/DataSourceBadge";
import { AlertText, OptionBtn, pageSheets, useSheet } from "../../ui";
import { BotRun } from "./BotRun";
import { BotsServerNotice } from "./BotsServerNotice";
import { BotsTable } from "./BotsTable";
import { BotTotals } from "./BotTotals";
import { CreateBotBtn } from "./CreateBotBtn";
import type { RunResults } from "./runResults";

const FILTERS = ["all", "running", "paused", "stopped"] as const;

/** The user's bots, wherever they run. */
export function BotsScreen() {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const provider = useDataValue((data) => data.provider);
  const service = useBotsService();
  const { bots, readAgain } = useBots();
  const [results] = useState(() => createStore<RunResults>({}));
  const [filter, setFilter] = useState<(typeof FILTERS)[number]>("all");
  const [startError, setStartError] = useState<string | null>(null);

  async function start(id: string) {
    setStartError(null);
    const result = await provider.startBot(id);
    readAgain();
    if (!result.ok) setStartError(result.code);
  }

  const isKnown = service.mode !== "checking" || bots.length > 0;
  const allSimulated = !bots.some((bot) => bot.server?.account);
  return (
    <View style={[page.workspaceMain, styles.page]}>
      {bots.map((bot) => (
        <BotRun key={bot.id} bot={bot} results={results} />
      ))}
      <View style={styles.heading}>
        <View style={styles.title}>
          <Text accessibilityRole="header" style={page.pageTitle}>
            {t("pages.bots.title")}
          </Text>
          {allSimulated && <DataSourceBadge />}
        </View>
        <CreateBotBtn testID="create-bot-nav-btn" />
      </View>
      <Text style={page.pageSubtitle}>{t("pages.bots.subtitle")}</Text>
      <BotsServerNotice service={service} onMoved={readAgain} />
      <BotTotals bots={bots} results={results} />
      {startError !== null && (
        <AlertText testID="bots-start-error" style={page.problem}>
          {t(actionErrorKey(startError))}
        </AlertText>
      )}
      <View style={[page.panel, styles.list]}>
        <View style={styles.filters}>
          {FILTERS.map((value) => (
            <OptionBtn
              key={value}
              look="filled"
              label={t(`bots.filter.${value}`)}
              selected={value === filter}
              onPress={() => setFilter(value)}
              style={styles.filter}
              testID={`bots-filter-${value}`}
            />
          ))}
        </View>
        <BotsTable
          bots={isKnown ? bots : null}
          shown={bots.filter((bot) => filter === "all" || bot.status === filter)}
          results={results}
          onStart={start}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { gap: 12 },
  heading: { flexDirection: "row", alignItems: "center", justifyContent: "space-between", gap: 8 },
  title: { flexDirection: "row", alignItems: "center", flexShrink: 1, flexWrap: "wrap", gap: 8 },
  list: { overflow: "hidden" },
  filters: { flexDirection: "row", flexWrap: "wrap", gap: 8, padding: 12 },
  filter: { height: 28 },
});
