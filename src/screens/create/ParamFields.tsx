import { StyleSheet, View } from "react-native";
import { useTranslations } from "use-intl";
import { STRATEGIES } from "../../bots/catalog";
import { NumberField } from "../../ui";
import type { CreateModel } from "./useCreateModel";

/** One field for each parameter of the engine; the capital has a field of its own. */
export function ParamFields({ model }: { model: CreateModel }) {
  const t = useTranslations();
  const { selectedStrategy, paramsState, handleParamChange, holdPrice } = model;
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
