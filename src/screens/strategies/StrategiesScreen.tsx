import { useDeferredValue } from "react";
import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { askForWholeBacktest, useStrategyBacktest } from "../../backtest/useStrategyBacktest";
import { DataSourceBadge } from "../../shell/DataSourceBadge";
import { pageSheets, themed, useSheet } from "../../ui";
import { EngineCards } from "./EngineCards";
import { EngineDetails } from "./EngineDetails";
import { PresetComparison } from "./PresetComparison";
import { QuickCreate } from "./QuickCreate";
import { StrategyFrame } from "./StrategyFrame";
import { useShownEngine } from "./useShownEngine";

/** One engine at a time: how it works, and what its presets would have made. */
export function StrategiesScreen() {
  const t = useTranslations("strategyCenter");
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const { engine: picked, showEngine } = useShownEngine();
  // The picked card is marked at once, however long a slow phone takes to draw the rest.
  const engine = useDeferredValue(picked);
  const backtest = useStrategyBacktest(askForWholeBacktest);
  const figures = backtest.status === "ready" ? backtest.data : null;
  return (
    <View testID="strategy-catalog" style={[page.workspaceMain, sheet.page]}>
      <View style={sheet.head}>
        <View style={sheet.titles}>
          <Text accessibilityRole="header" style={page.pageTitle}>
            {t("title")}
          </Text>
          <Text style={page.pageSubtitle}>{t("subtitle")}</Text>
        </View>
        <DataSourceBadge domain="backtest" variant="border" />
      </View>
      <EngineCards shown={picked} onShow={showEngine} figures={figures} />
      <EngineDetails engine={engine} figures={figures} />
      <StrategyFrame engine={engine} backtest={backtest} />
      <PresetComparison backtest={backtest} />
      <QuickCreate engine={engine} />
    </View>
  );
}

const sheets = themed(() => ({
  page: { gap: 16 },
  head: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 8 },
  titles: { flexGrow: 1, flexShrink: 1, gap: 4 },
}));
