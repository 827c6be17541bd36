import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useTranslations } from "use-intl";
import { Labelled, OptionBtn } from "../../ui";
import { FORM_TIERS } from "./createForm";
import type { CreateModel } from "./useCreateModel";

const GAP = 6;
const MIN_CHIP = 108;

/** The tiers, in columns of equal width: as many as there is room for. */
export function PresetChips({ model }: { model: CreateModel }) {
  const t = useTranslations();
  const [width, setWidth] = useState(0);
  const chip = width > 0 ? { width: chipWidth(width) } : styles.unmeasured;
  return (
    <Labelled label={t("botConfig.selectPreset")}>
      <View
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        style={[styles.chips, width > 0 && styles.wrapping]}
      >
        {FORM_TIERS.map((tier) => (
          <OptionBtn
            key={tier}
            testID={`preset-chip-${tier}`}
            label={t(`strategy.preset.${tier}`)}
            selected={tier === model.selectedTier}
            onPress={() => model.setSelectedTier(tier)}
            style={[styles.chip, chip]}
          />
        ))}
      </View>
    </Labelled>
  );
}

function chipWidth(width: number): number {
  const fitting = Math.floor((width + GAP) / (MIN_CHIP + GAP));
  const columns = Math.min(FORM_TIERS.length, Math.max(1, fitting));
  return Math.floor((width - GAP * (columns - 1)) / columns);
}

const styles = StyleSheet.create({
  chips: { flexDirection: "row", gap: GAP },
  wrapping: { flexWrap: "wrap" },
  chip: { height: 36, paddingHorizontal: 4 },
  unmeasured: { flex: 1 },
});
