import { Text, View } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { readPaperBots, serverBotsOutOfSight, useBotsService } from "../../bots/botsService";
import { BotRuns } from "../../bots/runner/BotRuns";
import { useRunResults } from "../../bots/runResults";
import { pnlText, summarizeBots } from "../../bots/summarizeBots";
import { useBots } from "../../bots/useBots";
import { Btn, go, LabelValue, text, themed, toneStyle, useColors, useSheet } from "../../ui";
import { formatCurrency } from "../../ui/format";
import { HomeCard } from "./HomeCard";
import { homeSheets } from "./homeSheets";
import { MoreLink } from "./MoreLink";
import { ToneTag } from "./ToneTag";
import { TopBots } from "./TopBots";
import { toneOf } from "./tones";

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

  function body() {
    if (total === 0) {
      const isKnown = service.mode !== "checking";
      return (
        <View testID={isKnown ? "hv2-bots-empty" : undefined} style={sheet.empty}>
          <Text style={sheet.emptyText}>
            {t(isKnown ? "overview.bots.empty" : "overview.bots.loading")}
          </Text>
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
        <LabelValue label={t("overview.bots.total")} value={total} testID="hv2-bots-total" />
        <LabelValue
          label={t("overview.bots.capital")}
          value={formatCurrency(capital, "USD", locale)}
          testID="hv2-bots-capital"
        />
        <LabelValue
          label={t("overview.bots.pnl")}
          value={pnlText(summary, locale)}
          tone={toneStyle(colors, toneOf(pnlUsd))?.color}
          testID="hv2-bots-pnl"
        />
        <TopBots bots={bots} />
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
      <Text style={home.smallPrint}>{t("overview.bots.note")}</Text>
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
  emptyText: { ...text(12, c.textSecondary), minHeight: 40, lineHeight: 20 },
  actions: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    justifyContent: "space-between",
    gap: 12,
  },
}));
