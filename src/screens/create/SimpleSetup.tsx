import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { PresetBacktestReadout } from "../../backtest/PresetBacktestReadout";
import { Lucide, pageSheets, Tappable, text, themed, useSheet, useTokens } from "../../ui";
import { CapitalField } from "./CapitalField";
import { EngineCards } from "./EngineCards";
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
      <View style={[page.panel, sheet.setup]}>
        <View style={sheet.step}>
          <StepTitle number={1} title={t("botConfig.step1Title")} />
          <EngineCards model={model} />
        </View>

        <View style={[sheet.step, sheet.nextStep]}>
          <StepTitle number={2} title={t("botConfig.step2Title")} />
          <SymbolPills model={model} />
          <PresetChips model={model} />
          {model.isHighDrawdown && <HighDrawdownMarker />}
        </View>

        <View style={[sheet.step, sheet.nextStep]}>
          <StepTitle number={3} title={t("botConfig.step3Title")} />
          <NameField model={model} label={t("botConfig.botNamePlaceholder")} />
          <CapitalField model={model} />
          <PresetBacktestReadout
            engine={selectedStrategy}
            tier={selectedTier}
            symbol={selectedSymbol}
          />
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
        </View>
      </View>
    </>
  );
}

const sheets = themed((c) => ({
  setup: { paddingHorizontal: 14, paddingVertical: 4 },
  step: { gap: 14, paddingVertical: 16 },
  nextStep: { borderTopWidth: 1, borderTopColor: c.borderSubtle },
  advanced: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
    gap: 8,
    minHeight: 44,
    paddingVertical: 10,
    borderTopWidth: 1,
    borderTopColor: c.borderSubtle,
  },
  advancedText: { ...text(13, c.textPrimary, "500"), flexShrink: 1 },
}));
