import { Text, View } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { readPaperBots, serverBotsOutOfSight, useBotsService } from "../../bots/botsService";
import { summarizeBots } from "../../bots/summarizeBots";
import { useBots } from "../../bots/useBots";
import { Btn, go, LabelValue, text, themed, toneStyle, useColors, useSheet } from "../../ui";
import { formatCurrency, formatSignedCurrency, formatSignedPct } from "../../ui/format";
import { HomeCard } from "./HomeCard";
import { MoreLink } from "./MoreLink";
import { ToneTag } from "./ToneTag";
import { TopBots } from "./TopBots";
import { toneOf } from "./tones";

/** How the user's bots on simulated money do, all together and the best of them. */
export function OverviewBots() {
  const t = useTranslations();
  const locale = useLocale();
  const sheet = useSheet(sheets);
  const colors = useColors();
  const service = useBotsService();
  const { bots } = useBots(readPaperBots);
  const { total, running, capital, pnlUsd, pnlPct } = summarizeBots(bots);
  const hidden = serverBotsOutOfSight(service);

  function body() {
    if (total === 0) {
      const isKnown = service.mode !== "checking";
      return (
        <View testID={isKnown ? "hv2-bots-empty" : undefined} style={sheet.empty}>
          <Text style={sheet.emptyText}>
            {t(isKnown ? "overview.bots.empty" : "overview.bots.loading")}
          </Text>
          <Btn
            kind="primary"
            role="link"
            size={12}
            label={t("overview.bots.create")}
            onPress={() => go("/bots/new")}
            style={sheet.create}
          />
        </View>
      );
    }
    const pnl = [
      formatSignedCurrency(pnlUsd, "USD", locale),
      pnlPct !== null && `(${formatSignedPct(pnlPct)})`,
    ];
    return (
      <>
        <LabelValue
          label={t("overview.bots.total")}
          value={<Text testID="hv2-bots-total">{total}</Text>}
        />
        <LabelValue
          label={t("overview.bots.capital")}
          value={<Text testID="hv2-bots-capital">{formatCurrency(capital, "USD", locale)}</Text>}
        />
        <LabelValue
          label={t("overview.bots.pnl")}
          value={
            <Text testID="hv2-bots-pnl" style={toneStyle(colors, toneOf(pnlUsd))}>
              {pnl.filter(Boolean).join(" ")}
            </Text>
          }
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
      <Text style={sheet.note}>{t("overview.bots.note")}</Text>
      {hidden && (
        <Text testID="hv2-bots-server" style={sheet.note}>
          {t(`bots.server.${hidden}`)}
        </Text>
      )}
      {body()}
    </HomeCard>
  );
}

const sheets = themed((c) => ({
  note: { ...text(10, c.textSecondary), lineHeight: 16 },
  empty: { gap: 12 },
  emptyText: { ...text(12, c.textSecondary), minHeight: 40, lineHeight: 20 },
  create: { alignSelf: "stretch" },
  actions: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    justifyContent: "space-between",
    gap: 12,
  },
}));
