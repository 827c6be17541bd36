import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { ENGINE_TIMEFRAMES } from "../../engine/engineTimeframe";
import { SYMBOL_OPTIONS } from "../../market/symbols";
import type { Translate } from "../../messages/catalogs";
import { fieldBox, Labelled, SelectField, text, themed, useShare, useSheet } from "../../ui";
import { sourceName } from "../datasets";
import type { CustomSetup } from "./customForm";
import { CUSTOM_PERIODS } from "./customLimits";

interface SetupFieldsProps {
  setup: CustomSetup;
  /** The timeframe of an engine whose settings say it. */
  ownTimeframe: string | null;
  onChange(change: Partial<CustomSetup>): void;
  disabled: boolean;
}

const asOption = <Value extends string>(value: Value) => ({ value, label: value });

/** Which prices a custom backtest runs on. */
export function SetupFields({ setup, ownTimeframe, onChange, disabled }: SetupFieldsProps) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  // What stands at the right has longer names.
  const [left, right] = [useShare(34), useShare(50)];
  return (
    <View style={sheet.fields}>
      <View style={left}>
        <SelectField
          testID="custom-bt-symbol"
          label={t("backtest.symbolLabel")}
          value={setup.symbol}
          options={SYMBOL_OPTIONS}
          onChange={(symbol) => onChange({ symbol })}
          disabled={disabled}
        />
      </View>
      <View style={right}>
        <SelectField
          testID="custom-bt-source"
          label={t("backtest.sourceLabel")}
          value={setup.source}
          options={(["dukascopy", "mt4"] as const).map((value) => ({
            value,
            label: sourceName(t, value),
          }))}
          onChange={(source) => onChange({ source })}
          disabled={disabled}
        />
      </View>
      <View style={left}>
        {ownTimeframe === null ? (
          <SelectField
            testID="custom-bt-timeframe"
            label={t("customBacktest.timeframe")}
            value={setup.timeframe}
            options={ENGINE_TIMEFRAMES.map(asOption)}
            onChange={(timeframe) => onChange({ timeframe })}
            disabled={disabled}
          />
        ) : (
          <Labelled label={t("customBacktest.timeframe")}>
            <View testID="custom-bt-timeframe-trend" style={sheet.fixed}>
              <Text style={sheet.fixedText}>{ownTimeframe}</Text>
            </View>
          </Labelled>
        )}
      </View>
      <View style={right}>
        <SelectField
          testID="custom-bt-period"
          label={t("customBacktest.period")}
          value={`${setup.days ?? "all"}`}
          options={CUSTOM_PERIODS.map((days) => ({
            value: `${days ?? "all"}`,
            label: periodText(t, days),
          }))}
          onChange={(days) => onChange({ days: days === "all" ? null : Number(days) })}
          disabled={disabled}
        />
      </View>
    </View>
  );
}

function periodText(t: Translate, days: number | null): string {
  if (days === null) return t("customBacktest.periodAll");
  const isYears = days >= 730 && days % 365 === 0;
  return isYears
    ? t("customBacktest.periodYears", { years: days / 365 })
    : t("customBacktest.periodDays", { days });
}

const sheets = themed((c) => ({
  fields: { flexDirection: "row", flexWrap: "wrap", gap: 12 },
  fixed: { ...fieldBox(c), justifyContent: "center" },
  fixedText: text(13, c.textSecondary),
}));
