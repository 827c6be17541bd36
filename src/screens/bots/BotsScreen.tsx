import { useState } from "react";
import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { actionErrorKey } from "../../bots/actionErrorKey";
import { useBotsService } from "../../bots/botsService";
import { useBots } from "../../bots/useBots";
import { useDataValue } from "../../data/useData";
import { createStore } from "../../platform/createStore";
import { DataSourceBadge } from "../../shell/DataSourceBadge";
import { AlertText, OptionBtn, pageSheets, text, themed, useSheet } from "../../ui";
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
  const sheet = useSheet(sheets);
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
    <View style={[page.workspaceMain, sheet.page]}>
      {bots.map((bot) => (
        <BotRun key={bot.id} bot={bot} results={results} />
      ))}
      <View style={sheet.heading}>
        <View style={sheet.title}>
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
        <AlertText testID="bots-start-error" style={sheet.error}>
          {t(actionErrorKey(startError))}
        </AlertText>
      )}
      <View style={page.panel}>
        <View style={sheet.filters}>
          {FILTERS.map((value) => (
            <OptionBtn
              key={value}
              look="filled"
              label={t(`bots.filter.${value}`)}
              selected={value === filter}
              onPress={() => setFilter(value)}
              style={sheet.filter}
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

const sheets = themed((c) => ({
  page: { gap: 12 },
  heading: { flexDirection: "row", alignItems: "center", justifyContent: "space-between", gap: 8 },
  title: { flexDirection: "row", alignItems: "center", flexShrink: 1, flexWrap: "wrap", gap: 8 },
  error: { ...text(12, c.loss), lineHeight: 18 },
  filters: { flexDirection: "row", flexWrap: "wrap", gap: 8, padding: 12 },
  filter: { height: 28 },
}));
