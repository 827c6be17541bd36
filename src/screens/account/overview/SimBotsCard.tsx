import { Text, View } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { useRunResults } from "../../../bots/results/runResults";
import { pnlText, summarizeBots } from "../../../bots/results/summarizeBots";
import { BotRuns } from "../../../data/BotRuns";
import { readPaperBots, useBots } from "../../../data/useBots";
import { botCountText, serverBotsOutOfSight, useBotsService } from "../../../data/useBotsService";
import type { TextKey } from "../../../messages/catalogs";
import {
  Btn,
  Card,
  changeTone,
  go,
  LabelValue,
  pageSheets,
  themed,
  useSheet,
  useTokens,
} from "../../../ui";
import { formatCurrency } from "../../../ui/format";

const STATUSES = ["running", "paused", "stopped"] as const;

/** How many bots on simulated money the user has, and what they came to. */
export function SimBotsCard() {
  const t = useTranslations();
  const locale = useLocale();
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const tokens = useTokens();
  const service = useBotsService();
  const { bots } = useBots(readPaperBots);
  const summary = summarizeBots(bots, useRunResults());
  const { total, capital, pnlUsd } = summary;
  const outOfSight = serverBotsOutOfSight(service);
  const isChecking = service.mode === "checking";
  const hasNone = total + service.awaitedBots === 0;

  function note(): TextKey {
    if (outOfSight) return `bots.server.${outOfSight}`;
    if (service.stale) return "simBot.serverStale";
    return hasNone && !isChecking ? "account.bots.none" : "account.bots.note";
  }

  return (
    <Card testID="account-sim-bots" icon="Bot" title={t("account.bots.title")}>
      <BotRuns bots={bots} />
      <View style={sheet.rows}>
        <LabelValue
          label={t("account.bots.total")}
          value={botCountText(t, total, service)}
          testID="account-sim-bots-total"
        />
        {STATUSES.filter((status) => !isChecking && summary[status] > 0).map((status) => (
          <LabelValue
            key={status}
            label={t(`common.${status}`)}
            value={summary[status]}
            testID={`account-sim-bots-${status}`}
          />
        ))}
        {!hasNone && (
          <>
            <LabelValue
              label={t("account.bots.capital")}
              value={isChecking ? "—" : formatCurrency(capital, "USD", locale)}
              testID="account-sim-bots-capital"
            />
            <LabelValue
              label={t("overview.bots.pnl")}
              value={isChecking ? "—" : pnlText(summary, locale)}
              tone={isChecking ? undefined : tokens[changeTone(pnlUsd, "textPrimary")]}
              testID="account-sim-bots-pnl"
            />
          </>
        )}
      </View>
      <Text style={page.note}>{t(note())}</Text>
      <View style={sheet.buttons}>
        <Btn
          role="link"
          label={t("nav.myBots")}
          onPress={() => go("/bots")}
          testID="account-sim-bots-list"
        />
        <Btn
          role="link"
          label={t("nav.createBot")}
          onPress={() => go("/bots/new")}
          testID="account-sim-bots-create"
        />
      </View>
    </Card>
  );
}

const sheets = themed(() => ({
  rows: { gap: 8 },
  buttons: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
}));
