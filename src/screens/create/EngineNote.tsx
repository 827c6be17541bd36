import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { EngineSteps } from "../../bots/EngineSteps";
import type { EngineId } from "../../engine/catalog";
import { pageSheets, useSheet } from "../../ui";

/** How the chosen engine works, and on which bars. */
export function EngineNote({ engine, timeframe }: { engine: EngineId; timeframe: string }) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  return (
    <View testID="ai-fit-note" style={[page.outline, styles.note]}>
      <Text accessibilityRole="header" style={page.sectionTitle}>
        {`${t("strategyFrame.howTitle")} · ${t(`strategy.${engine}.name`)}`}
      </Text>
      <EngineSteps engine={engine} />
      <Text style={page.note}>{t("createBot.runsOn", { timeframe })}</Text>
    </View>
  );
}

const styles = StyleSheet.create({ note: { gap: 12, padding: 16 } });
