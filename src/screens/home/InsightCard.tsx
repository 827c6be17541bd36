import { Text } from "react-native";
import { useTranslations } from "use-intl";
import type { SymbolRegimeState } from "../../market/regime/useSymbolRegime";
import { useColors, useSheet } from "../../ui";
import { HomeCard } from "./HomeCard";
import { homeSheets } from "./homeSheets";
import { InsightBlock } from "./InsightBlock";
import { OverviewRegime } from "./OverviewRegime";
import { RiskNotes } from "./RiskNotes";

interface InsightCardProps {
  symbol: string;
  regime: SymbolRegimeState;
}

/** What is known of a symbol's market, and what to beware of. */
export function InsightCard({ symbol, regime }: InsightCardProps) {
  const t = useTranslations();
  const home = useSheet(homeSheets);
  const { gold } = useColors();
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
        <Text style={home.paragraph}>{t("homeV2.insights.noVerified")}</Text>
      </InsightBlock>
      <RiskNotes regime={regime} />
    </HomeCard>
  );
}
