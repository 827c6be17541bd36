import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { EngineId } from "../../bots/catalog";
import { EngineSteps } from "../../bots/EngineSteps";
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
