import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { EngineId } from "../../bots/catalog";
import { pageSheets, themed, useSheet } from "../../ui";

const STEPS = [1, 2, 3, 4] as const;

/** How the chosen engine works, in four sentences. */
export function EngineNote({ engine, timeframe }: { engine: EngineId; timeframe: string }) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  return (
    <View testID="ai-fit-note" style={[page.outline, sheet.note]}>
      <Text accessibilityRole="header" style={page.sectionTitle}>
        {`${t("strategyFrame.howTitle")} · ${t(`strategy.${engine}.name`)}`}
      </Text>
      {STEPS.map((step) => (
        <View key={step} style={sheet.step}>
          <Text style={[page.note, sheet.number]}>{step}</Text>
          <Text style={[page.note, sheet.sentence]}>
            {t(`strategyFrame.${engine}.step${step}`)}
          </Text>
        </View>
      ))}
      <Text style={page.note}>{t("createBot.runsOn", { timeframe })}</Text>
    </View>
  );
}

const sheets = themed((c) => ({
  note: { gap: 8, padding: 14 },
  step: { flexDirection: "row", gap: 8 },
  number: { width: 10, color: c.brandPrimary, fontWeight: "600" },
  sentence: { flex: 1 },
}));
