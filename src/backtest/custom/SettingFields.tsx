import { StyleSheet, View } from "react-native";
import { useTranslations } from "use-intl";
import { type EngineId, type EngineParams, PARAMS, type ParamKey } from "../../engine/catalog";
import { ENGINE_TIMEFRAMES } from "../../engine/engineTimeframe";
import { BAR_SECONDS } from "../../market/bars/timeframes";
import { NumberField, Pairs, SelectField } from "../../ui";
import { CUSTOM_FIELDS } from "./customLimits";

interface SettingFieldsProps {
  engine: EngineId;
  values: EngineParams;
  /** The settings at fault. */
  marked: readonly string[];
  onChange(key: string, value: number): void;
  disabled: boolean;
}

const TREND_MINUTES = ENGINE_TIMEFRAMES.map((label) => ({
  value: `${BAR_SECONDS[label] / 60}`,
  label,
}));

/** One field for each setting of an engine, with its range. */
export function SettingFields({ engine, values, marked, onChange, disabled }: SettingFieldsProps) {
  const t = useTranslations();
  return (
    <Pairs gap={12}>
      {CUSTOM_FIELDS[engine].map((key) => {
        const field = {
          testID: `custom-bt-param-${key}`,
          label: t(
            key === "baseOrder" || key === "safetyOrder"
              ? `strategy.param.${key}`
              : `strategyFrame.param.${key}`,
          ),
          hint: rangeText(key),
        };
        return (
          <View key={key} style={styles.field}>
            {key === "timeframeMinutes" ? (
              <SelectField
                {...field}
                value={`${values[key]}`}
                options={TREND_MINUTES}
                onChange={(value) => onChange(key, Number(value))}
                disabled={disabled}
              />
            ) : (
              <NumberField
                {...field}
                value={values[key] ?? Number.NaN}
                onChange={(value) => onChange(key, value)}
                invalid={marked.includes(key)}
                editable={!disabled}
              />
            )}
          </View>
        );
      })}
    </Pairs>
  );
}

/** "0.5 – 30%". */
function rangeText(key: ParamKey): string {
  const { min, max, unit } = PARAMS[key];
  return `${min} – ${max}${unit === "pct" ? "%" : ""}`;
}

/** In line with its neighbour, whose label may take two lines. */
const styles = StyleSheet.create({ field: { marginTop: "auto" } });
