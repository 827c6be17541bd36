import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { NumberDisc, pageSheets, useSheet } from "../../../ui";

/** How a practice run goes. */
export function Steps() {
  const t = useTranslations("pilot.steps");
  const page = useSheet(pageSheets);
  return (
    <View style={styles.steps}>
      {(["one", "two", "three"] as const).map((step, index) => (
        <View key={step} accessible style={styles.step}>
          <NumberDisc>{index + 1}</NumberDisc>
          <Text style={[page.note, styles.text]}>{t(step)}</Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  steps: { gap: 10 },
  step: { flexDirection: "row", gap: 10 },
  text: { flex: 1, marginTop: 3 },
});
