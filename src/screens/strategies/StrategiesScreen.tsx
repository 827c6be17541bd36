import { useDeferredValue } from "react";
import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { EngineCards } from "../../backtest/EngineCards";
import { tierSummary } from "../../backtest/strategyBacktest";
import { useStrategyBacktest } from "../../backtest/useStrategyBacktest";
import { DataSourceBadge } from "../../shell/DataSourceBadge";
import { Heading, InTurn, pageSheets, useSheet } from "../../ui";
import { EngineDetails } from "./EngineDetails";
import { PresetComparison } from "./PresetComparison";
import { QuickCreate } from "./QuickCreate";
import { StrategyFrame } from "./StrategyFrame";
import { useShownEngine } from "./useShownEngine";

/** One engine at a time: how it works, and what its presets would have made. */
export function StrategiesScreen() {
  const t = useTranslations("strategyCenter");
  const page = useSheet(pageSheets);
  const { engine: picked, showEngine } = useShownEngine();
  // The picked card is marked at once, however long a slow phone takes to draw the rest.
  const engine = useDeferredValue(picked);
  const backtest = useStrategyBacktest({ whole: true });
  return (
    <View testID="strategy-catalog" style={page.content}>
      <Heading
        ofPage
        title={t("title")}
        subtitle={t("subtitle")}
        end={<DataSourceBadge domain="backtest" variant="border" />}
      />
      <View accessibilityLabel={t("enginesTitle")} style={styles.engines}>
        <Text accessibilityRole="header" style={page.sectionTitle}>
          {t("enginesTitle")}
        </Text>
        <EngineCards
          chosen={picked}
          onChoose={showEngine}
          summaryOf={(id) => tierSummary(backtest, id, "balanced")}
          testPrefix="engine-card"
          returnTestPrefix="engine-return"
        />
      </View>
      <InTurn>
        <EngineDetails engine={engine} backtest={backtest} />
        <StrategyFrame engine={engine} backtest={backtest} />
        <PresetComparison backtest={backtest} />
        <QuickCreate engine={engine} />
      </InTurn>
    </View>
  );
}

const styles = StyleSheet.create({ engines: { gap: 8 } });
