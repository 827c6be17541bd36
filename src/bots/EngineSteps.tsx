/*
 * Lists an engine's four steps as numbered sentences, taken from the messages under the engine's
 * id.
 */
import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { EngineId } from "../engine/catalog";
import { NumberDisc, pageSheets, useSheet } from "../ui";

/**
 * Each number is both shown and part of a message key, such as grid.step1, so a fifth step needs a
 * message for each engine.
 */
const STEPS = [1, 2, 3, 4] as const;

/** How an engine trades, in four sentences. */
export function EngineSteps({ engine }: { engine: EngineId }) {
  const t = useTranslations("strategyFrame");
  const page = useSheet(pageSheets);
  return STEPS.map((step) => (
    <View key={step} accessible style={styles.step}>
      <NumberDisc>{step}</NumberDisc>
      <Text style={[page.note, styles.sentence]}>{t(`${engine}.step${step}`)}</Text>
    </View>
  ));
}

const styles = StyleSheet.create({
  step: { flexDirection: "row", gap: 10 },
  /** In line with the number. */
  sentence: { flex: 1, marginTop: 3 },
});
