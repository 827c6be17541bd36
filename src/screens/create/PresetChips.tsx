import { StyleSheet, View } from "react-native";
import { useTranslations } from "use-intl";
import { FORM_TIERS } from "../../engine/catalog";
import { Labelled, OptionBtn } from "../../ui";
import type { CreateModel } from "./useCreateModel";

/** The tiers, in columns of equal width: as many as there is room for. */
export function PresetChips({ model }: { model: CreateModel }) {
  const t = useTranslations();
  return (
    <Labelled label={t("botConfig.selectPreset")}>
      <View style={styles.chips}>
        {FORM_TIERS.map((tier) => (
          <OptionBtn
            key={tier}
            testID={`preset-chip-${tier}`}
            label={t(`strategy.preset.${tier}`)}
            selected={tier === model.selectedTier}
            onPress={() => model.setSelectedTier(tier)}
            style={[styles.column, styles.chip]}
          />
        ))}
        {/* A last row of one chip keeps its columns too. */}
        <View style={styles.column} />
        <View style={styles.column} />
      </View>
    </Labelled>
  );
}

const styles = StyleSheet.create({
  chips: { flexDirection: "row", flexWrap: "wrap", columnGap: 6, marginBottom: -6 },
  column: { flexBasis: 116, flexGrow: 1, minWidth: "22%" },
  chip: { height: 36, marginBottom: 6, paddingHorizontal: 4 },
});
