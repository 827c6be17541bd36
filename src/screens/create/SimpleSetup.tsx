import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { EngineCards } from "../../backtest/EngineCards";
import { PresetBacktestReadout } from "../../backtest/PresetBacktestReadout";
import { tierSummary } from "../../backtest/strategyBacktest";
import {
  Card,
  Lucide,
  pageSheets,
  Tappable,
  text,
  themed,
  thumbRoom,
  useSheet,
  useTokens,
} from "../../ui";
import { CapitalField } from "./CapitalField";
import { EngineNote } from "./EngineNote";
import { HighDrawdownMarker } from "./HighDrawdownMarker";
import { NameField } from "./NameField";
import { PresetChips } from "./PresetChips";
import { PriceCard } from "./PriceCard";
import { StartControls, type StartProps } from "./StartControls";
import { StepTitle } from "./StepTitle";
import { SymbolPills } from "./SymbolPills";

export interface SetupProps extends StartProps {
  /** Shows the other one of the two setups. */
  onSwitch(): void;
}

/** Three steps from a preset to a bot. */
export function SimpleSetup({ model, onSwitch, ...start }: SetupProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const { textSecondary } = useTokens();
  const { selectedStrategy, selectedSymbol, selectedTier } = model;
  return (
    <>
      <PriceCard symbol={selectedSymbol} />
      <EngineNote engine={selectedStrategy} timeframe={model.runTimeframe} />
      <Card>
        <StepTitle number={1} title={t("botConfig.step1Title")} />
        <EngineCards
          inCard
          chosen={selectedStrategy}
          onChoose={model.chooseStrategy}
          summaryOf={(engine) => tierSummary(model.backtest, engine, "balanced")}
          testPrefix="strategy-select"
          returnTestPrefix="create-engine-return"
        />

        <View style={page.rule} />
        <StepTitle number={2} title={t("botConfig.step2Title")} />
        <SymbolPills model={model} />
        <PresetChips model={model} />
        {model.isHighDrawdown && <HighDrawdownMarker />}

        <View style={page.rule} />
        <StepTitle number={3} title={t("botConfig.step3Title")} />
        <NameField model={model} label={t("botConfig.botNamePlaceholder")} />
        <CapitalField model={model} />
        <PresetBacktestReadout
          engine={selectedStrategy}
          tier={selectedTier}
          symbol={selectedSymbol}
        />

        <View style={page.rule} />
        <Tappable
          testID="advanced-settings-toggle"
          accessibilityRole="button"
          onPress={onSwitch}
          style={sheet.advanced}
        >
          <Text style={sheet.advancedText}>{t("botConfig.advancedTitle")}</Text>
          <Lucide name="ChevronDown" width={16} color={textSecondary} />
        </Tappable>
        <StartControls model={model} {...start} />
      </Card>
    </>
  );
}

const sheets = themed((c) => ({
  advanced: {
    ...thumbRoom,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
    gap: 8,
    // Ends above the box to tick, so that a screen reader gets to it first.
    marginBottom: -9,
  },
  advancedText: { ...text(13, c.textPrimary, "500"), flexShrink: 1 },
}));
