import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { PresetBacktestReadout } from "../../backtest/PresetBacktestReadout";
import { DataSourceBadge } from "../../shell/DataSourceBadge";
import {
  Btn,
  Card,
  EngineIcon,
  InSight,
  LabelValue,
  Lucide,
  pageSheets,
  Tag,
  useSheet,
  useTokens,
} from "../../ui";
import { CapitalField } from "./CapitalField";
import { HighDrawdownMarker } from "./HighDrawdownMarker";
import { NameField } from "./NameField";
import { ParamFields } from "./ParamFields";
import { PresetChips } from "./PresetChips";
import type { SetupProps } from "./SimpleSetup";
import { StartControls } from "./StartControls";
import { SymbolPills } from "./SymbolPills";

const TRAIL = [
  "strategyCenter.enginesTitle",
  "botConfig.advStrategyTitle",
  "botConfig.advSummaryTitle",
] as const;

/** The same form with every parameter of the engine. */
export function AdvancedWorkspace({ model, onSwitch, ...start }: SetupProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const { brandPrimary, textMuted } = useTokens();
  const { selectedStrategy, selectedSymbol, selectedTier } = model;
  const engineName = t(`strategy.${selectedStrategy}.name`);
  const tierName = t(`strategy.preset.${selectedTier}`);
  return (
    <View testID="advanced-settings-panel" style={styles.panel}>
      <View style={styles.trail}>
        {TRAIL.map((step, place) => (
          <View key={step} style={styles.trailStep}>
            {place > 0 && <Lucide name="ChevronRight" width={14} color={textMuted} />}
            <Tag tone={place === 1 ? brandPrimary : undefined}>{t(step)}</Tag>
          </View>
        ))}
      </View>

      <Card>
        <View style={styles.engine}>
          <EngineIcon id={selectedStrategy} size={32} color={brandPrimary} />
          <View style={styles.engineHead}>
            <Text accessibilityRole="header" style={page.cardTitle}>
              {`${selectedSymbol} · ${engineName}`}
            </Text>
            <View style={styles.tags}>
              <Tag tone={brandPrimary}>{tierName}</Tag>
              <DataSourceBadge />
            </View>
          </View>
        </View>
        <Text style={page.note}>{t(`strategy.${selectedStrategy}.desc`)}</Text>
        <Btn
          testID="advanced-settings-toggle"
          icon="ChevronLeft"
          label={t("botConfig.advBackToSimple")}
          onPress={onSwitch}
        />
      </Card>

      <Card title={t("botConfig.advBaseTitle")}>
        <NameField model={model} label={t("botConfig.instanceNameLabel")} />
        <CapitalField balanceBelow model={model} />
        <SymbolPills model={model} />
        <PresetChips model={model} />
      </Card>

      <InSight>
        <Card
          title={t("botConfig.advStrategyTitle")}
          end={<Text style={page.smallPrint}>{t("strategy.preset.simulatedBacktest")}</Text>}
        >
          <ParamFields model={model} />
        </Card>
      </InSight>

      {model.isHighDrawdown && (
        <Card title={t("botConfig.advRiskTitle")}>
          <HighDrawdownMarker />
        </Card>
      )}

      <Card title={t("botConfig.advSummaryTitle")}>
        <View style={styles.summary}>
          <LabelValue label={t("botConfig.instanceNameLabel")} value={model.botName} />
          <LabelValue label={t("strategyCenter.engineCol")} value={engineName} />
          <LabelValue label={t("markets.colSymbol")} value={selectedSymbol} />
          <LabelValue label={t("strategyCenter.presetColTier")} value={tierName} />
          <LabelValue
            label={t("botConfig.capitalLabel")}
            value={model.capitalText(model.investment)}
          />
        </View>
        <PresetBacktestReadout
          engine={selectedStrategy}
          tier={selectedTier}
          symbol={selectedSymbol}
        />
        <StartControls withCapital model={model} {...start} />
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { gap: 16 },
  trail: { flexDirection: "row", flexWrap: "wrap", gap: 4 },
  trailStep: { flexDirection: "row", alignItems: "center", gap: 4 },
  engine: { flexDirection: "row", gap: 12 },
  engineHead: { flex: 1, gap: 6 },
  tags: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
  summary: { gap: 8 },
});
