import { Text, View } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { useRunResults } from "../../bots/results/runResults";
import { pnlText, summarizeBots } from "../../bots/results/summarizeBots";
import { BotRuns } from "../../data/BotRuns";
import { readPaperBots, useBots } from "../../data/useBots";
import { serverBotsOutOfSight, useBotsService } from "../../data/useBotsService";
import { Btn, go, LabelValue, sentence, themed, useColors, useSheet } from "../../ui";
import { formatCurrency } from "../../ui/format";
import { changeColor } from "./changeColor";
import { HomeCard } from "./HomeCard";
import { homeSheets } from "./homeSheets";
import { MoreLink } from "./MoreLink";
import { ToneTag } from "./ToneTag";
import { TopBots } from "./TopBots";

/** How the user's bots on simulated money do, all together and the best of them. */
export function OverviewBots() {
  const t = useTranslations();
  const locale = useLocale();
  const home = useSheet(homeSheets);
  const colors = useColors();
  const sheet = useSheet(sheets);
  const service = useBotsService();
  const { bots } = useBots(readPaperBots);
  const summary = summarizeBots(bots, useRunResults());
  const { total, running, capital, pnlUsd } = summary;
  const reason = serverBotsOutOfSight(service);

  const isChecking = service.mode === "checking";
  const figure = (value: string) => (isChecking ? "—" : value);

  function body() {
    if (total + service.awaitedBots === 0) {
      // With a reason why bots may be out of sight, that there are none isn't known.
      const isEmpty = !isChecking && !reason;
      return (
        <View testID={isEmpty ? "hv2-bots-empty" : undefined} style={sheet.empty}>
          {!reason && (
            <Text style={sheet.emptyText}>
              {t(isEmpty ? "overview.bots.empty" : "overview.bots.loading")}
            </Text>
          )}
          <Btn
            wide
            kind="primary"
            role="link"
            size={12}
            label={t("overview.bots.create")}
            onPress={() => go("/bots/new")}
          />
        </View>
      );
    }
    return (
      <>
        <LabelValue
          label={t("overview.bots.total")}
          value={figure(`${total}`)}
          testID="hv2-bots-total"
        />
        <LabelValue
          label={t("overview.bots.capital")}
          value={figure(formatCurrency(capital, "USD", locale))}
          testID="hv2-bots-capital"
        />
        <LabelValue
          label={t("overview.bots.pnl")}
          value={figure(pnlText(summary, locale))}
          tone={isChecking ? undefined : changeColor(colors, pnlUsd)}
          testID="hv2-bots-pnl"
        />
        <TopBots bots={bots} awaited={service.awaitedBots} />
        <View style={sheet.actions}>
          <Btn
            kind="outline"
            role="link"
            size={12}
            label={t("overview.bots.create")}
            onPress={() => go("/bots/new")}
          />
          <MoreLink label={t("overview.bots.viewAll")} onPress={() => go("/bots")} />
        </View>
      </>
    );
  }

  return (
    <HomeCard
      testID="hv2-bots"
      title={t("overview.bots.title")}
      tag={
        total > 0 && (
          <ToneTag testID="hv2-bots-running" tone="green">
            {t("overview.bots.running", { count: running })}
          </ToneTag>
        )
      }
    >
      <BotRuns bots={bots} />
      <Text style={home.smallPrint}>
        {t(service.stale ? "simBot.serverStale" : "overview.bots.note")}
      </Text>
      {reason && (
        <Text testID="hv2-bots-server" style={home.smallPrint}>
          {t(`bots.server.${reason}`)}
        </Text>
      )}
      {body()}
    </HomeCard>
  );
}

const sheets = themed((c) => ({
  empty: { gap: 12 },
  emptyText: { ...sentence(12, c.textSecondary), minHeight: 40 },
  actions: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    justifyContent: "space-between",
    gap: 12,
  },
}));
