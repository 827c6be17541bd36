import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { ENGINE_IDS, type EngineId } from "../../engine/catalog";
import type { SymbolRegimeState } from "../../market/regime/useSymbolRegime";
import { Icon, RoomFor, useColors, useSheet } from "../../ui";
import { homeSheets } from "./homeSheets";
import { InsightBlock } from "./InsightBlock";

/** What to beware of: with the engine that suits the market best, and always. */
export function RiskNotes({ regime }: { regime: SymbolRegimeState }) {
  const t = useTranslations();
  const { muted } = useColors();
  const riskOf = (engine: EngineId) =>
    t("overview.risk.engine", {
      engine: t(`strategy.${engine}.name`),
      risk: t(`strategyFrame.${engine}.risk`),
    });
  const best = regime.entry?.best;
  const first = regime.status === "loading" ? t("markets.regimeLoading") : best && riskOf(best);
  return (
    <InsightBlock
      title={t("homeV2.insights.riskTitle")}
      icon={<Icon name="shield" width={15} color={muted} />}
    >
      <RoomFor
        others={first && ENGINE_IDS.map((engine) => <Notes key={engine} first={riskOf(engine)} />)}
      >
        <Notes testID="hv2-insights-risks" first={first} />
      </RoomFor>
    </InsightBlock>
  );
}

function Notes({ first, testID }: { first: string | null | undefined; testID?: string }) {
  const t = useTranslations("overview.risk");
  const home = useSheet(homeSheets);
  return (
    <View testID={testID} style={styles.notes}>
      {first && <Text style={home.paragraph}>{first}</Text>}
      <Text style={home.paragraph}>{t("drawdown")}</Text>
      <Text style={home.paragraph}>{t("gaps")}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  /** They share out the room that they don't need. */
  notes: { flexGrow: 1, justifyContent: "space-between", gap: 8 },
});
