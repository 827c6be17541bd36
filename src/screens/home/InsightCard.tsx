import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { SymbolRegimeState } from "../../market/useSymbolRegime";
import { Icon, text, themed, useColors, useSheet } from "../../ui";
import { HomeCard } from "./HomeCard";
import { InsightBlock } from "./InsightBlock";
import { OverviewRegime } from "./OverviewRegime";

interface InsightCardProps {
  symbol: string;
  regime: SymbolRegimeState;
}

/** What is known of a symbol's market, and what to beware of. */
export function InsightCard({ symbol, regime }: InsightCardProps) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  const { gold, muted } = useColors();
  const best = regime.status === "ready" ? regime.entry.best : null;
  const risks = [t("overview.risk.drawdown"), t("overview.risk.gaps")];
  if (best) {
    const engine = t(`strategy.${best}.name`);
    risks.unshift(t("overview.risk.engine", { engine, risk: t(`strategyFrame.${best}.risk`) }));
  }
  return (
    <HomeCard
      testID="hv2-insights"
      title={
        <Text>
          {t("overview.regime.title", { symbol })} <Text style={{ color: gold }}>✦</Text>
        </Text>
      }
    >
      <OverviewRegime symbol={symbol} regime={regime} />
      <InsightBlock title={t("homeV2.insights.viewLabel")}>
        <Text style={sheet.paragraph}>{t("homeV2.insights.noVerified")}</Text>
      </InsightBlock>
      <InsightBlock
        title={t("homeV2.insights.riskTitle")}
        icon={<Icon name="shield" width={15} color={muted} />}
      >
        <View
          testID="hv2-insights-risks"
          style={[sheet.risks, regime.status === "loading" && sheet.awaited]}
        >
          {risks.map((risk) => (
            <Text key={risk} style={sheet.paragraph}>
              {risk}
            </Text>
          ))}
        </View>
      </InsightBlock>
    </HomeCard>
  );
}

const sheets = themed((_c, pick) => ({
  paragraph: { ...text(11, pick("#9da3ad", "#838383")), lineHeight: 17 },
  risks: { gap: 8 },
  /** Room for the risk that the reading brings. */
  awaited: { paddingTop: 42 },
}));
