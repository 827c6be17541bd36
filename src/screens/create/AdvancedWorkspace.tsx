import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { PresetBacktestReadout } from "../../backtest/PresetBacktestReadout";
import { DataSourceBadge } from "../../shell/DataSourceBadge";
import {
  Btn,
  EngineIcon,
  LabelValue,
  Lucide,
  pageSheets,
  Tag,
  text,
  themed,
  useSheet,
  useTokens,
} from "../../ui";
import { CapitalField } from "./CapitalField";
import { HighDrawdownMarker } from "./HighDrawdownMarker";
import { NameField } from "./NameField";
import { ParamFields } from "./ParamFields";
import { PresetChips } from "./PresetChips";
import { SetupCard } from "./SetupCard";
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
  const sheet = useSheet(sheets);
  const { brandPrimary, textMuted } = useTokens();
  const { selectedStrategy, selectedSymbol, selectedTier } = model;
  const engineName = t(`strategy.${selectedStrategy}.name`);
  const tierName = t(`strategy.preset.${selectedTier}`);
  const investment = Number(model.investmentText);
  const capital = Number.isFinite(investment) ? investment.toLocaleString("en-US") : "0";
  return (
    <View testID="advanced-settings-panel" style={sheet.panel}>
      <View style={sheet.trail}>
        {TRAIL.map((step, place) => (
          <View key={step} style={sheet.trailStep}>
            <Tag tone={place === 1 ? brandPrimary : undefined}>{t(step)}</Tag>
            {place < 2 && <Lucide name="ChevronRight" width={14} color={textMuted} />}
          </View>
        ))}
      </View>

      <SetupCard>
        <View style={sheet.engine}>
          <EngineIcon engine={selectedStrategy} size={32} strokeWidth={1.8} color={brandPrimary} />
          <View style={sheet.engineHead}>
            <Text accessibilityRole="header" style={sheet.engineTitle}>
              {`${selectedSymbol} · ${engineName}`}
            </Text>
            <View style={sheet.tags}>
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
      </SetupCard>

      <SetupCard title={t("botConfig.advBaseTitle")}>
        <NameField model={model} label={t("botConfig.instanceNameLabel")} />
        <CapitalField model={model} />
        <SymbolPills model={model} />
        <PresetChips model={model} />
      </SetupCard>

      <SetupCard
        title={t("botConfig.advStrategyTitle")}
        note={t("strategy.preset.simulatedBacktest")}
      >
        <ParamFields model={model} />
      </SetupCard>

      {model.isHighDrawdown && (
        <SetupCard title={t("botConfig.advRiskTitle")}>
          <HighDrawdownMarker />
        </SetupCard>
      )}

      <SetupCard title={t("botConfig.advSummaryTitle")}>
        <View style={sheet.summary}>
          <LabelValue label={t("botConfig.instanceNameLabel")} value={model.botName} />
          <LabelValue label={t("strategyCenter.engineCol")} value={engineName} />
          <LabelValue label={t("markets.colSymbol")} value={selectedSymbol} />
          <LabelValue label={t("strategyCenter.presetColTier")} value={tierName} />
          <LabelValue label={t("botConfig.capitalLabel")} value={`${capital} ${t("common.usd")}`} />
        </View>
        <PresetBacktestReadout
          engine={selectedStrategy}
          tier={selectedTier}
          symbol={selectedSymbol}
        />
        <StartControls model={model} {...start} />
      </SetupCard>
    </View>
  );
}

const sheets = themed((c) => ({
  panel: { gap: 16 },
  trail: { flexDirection: "row", flexWrap: "wrap", gap: 4 },
  trailStep: { flexDirection: "row", alignItems: "center", gap: 4 },
  engine: { flexDirection: "row", gap: 12 },
  engineHead: { flex: 1, gap: 6 },
  engineTitle: text(16, c.textPrimary, "600"),
  tags: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
  summary: { gap: 8 },
}));
