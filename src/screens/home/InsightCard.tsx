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
  const isAwaited = regime.status === "loading";
  const best = regime.status === "ready" ? regime.entry.best : null;
  // While the reading is awaited, any engine's risk keeps the place.
  const engine = isAwaited ? "grid" : best;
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
        <View testID="hv2-insights-risks" style={sheet.risks}>
          {engine && (
            <Text aria-hidden={isAwaited} style={[sheet.paragraph, isAwaited && sheet.unseen]}>
              {t("overview.risk.engine", {
                engine: t(`strategy.${engine}.name`),
                risk: t(`strategyFrame.${engine}.risk`),
              })}
            </Text>
          )}
          <Text style={sheet.paragraph}>{t("overview.risk.drawdown")}</Text>
          <Text style={sheet.paragraph}>{t("overview.risk.gaps")}</Text>
        </View>
      </InsightBlock>
    </HomeCard>
  );
}

const sheets = themed((c) => ({
  paragraph: { ...text(11, c.textSecondary), lineHeight: 17 },
  risks: { gap: 8 },
  unseen: { opacity: 0 },
}));
