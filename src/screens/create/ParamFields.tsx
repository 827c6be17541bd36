import { StyleSheet, View } from "react-native";
import { useTranslations } from "use-intl";
import { STRATEGIES } from "../../bots/catalog";
import type { EngineParamsProblem } from "../../bots/engine/engineParams";
import { NumberField } from "../../ui";
import type { CreateModel } from "./useCreateModel";

/** The field that says what is wrong. */
const PROBLEM_FIELD: Record<EngineParamsProblem, string> = {
  gridRange: "upperPrice",
  gridSpacing: "gridCount",
  maOrder: "fastMa",
  dcaOrders: "baseOrder",
};

/** One field for each parameter of the engine; the capital has a field of its own. */
export function ParamFields({ model }: { model: CreateModel }) {
  const t = useTranslations();
  const { selectedStrategy, paramsState, handleParamChange, holdPrice, paramsProblem } = model;
  const schema = STRATEGIES.find(({ id }) => id === selectedStrategy)?.paramSchema ?? [];
  return (
    <View style={styles.fields}>
      {schema
        .filter(({ key }) => key !== "investment")
        .map(({ key, labelKey, unit, min }) => (
          <View key={key} style={styles.field}>
            <NumberField
              label={t(labelKey)}
              note={unit}
              value={paramsState[key] ?? min}
              onChangeValue={(typed) => handleParamChange(key, Number(typed))}
              error={
                paramsProblem && PROBLEM_FIELD[paramsProblem] === key
                  ? t(`createBot.paramError.${paramsProblem}`)
                  : null
              }
              onFocus={() => holdPrice(true)}
              onBlur={() => holdPrice(false)}
              testID={`param-input-${key}`}
            />
          </View>
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  fields: { flexDirection: "row", flexWrap: "wrap", gap: 12 },
  field: { flexBasis: "40%", flexGrow: 1 },
});
