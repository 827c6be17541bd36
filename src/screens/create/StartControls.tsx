import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { Btn, text, themed, useSheet } from "../../ui";
import { Agreement } from "./Agreement";
import type { CreateModel } from "./useCreateModel";

/** The end of both setups: what still stands in the way, the agreement and the start. */
export function StartControls({ model, onStart }: { model: CreateModel; onStart(): void }) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  const { paramsProblem, canSubmit } = model;
  return (
    <View style={sheet.controls}>
      {paramsProblem && (
        <Text testID="params-error" accessibilityRole="alert" style={sheet.problem}>
          {t(`createBot.paramError.${paramsProblem}`)}
        </Text>
      )}
      <Agreement model={model} />
      <Btn
        kind="primary"
        testID="create-bot-submit-btn"
        label={t("botConfig.startBot")}
        size={14}
        disabled={!canSubmit}
        onPress={onStart}
        style={sheet.start}
      />
      <Text style={sheet.note}>{t("common.reassurance")}</Text>
    </View>
  );
}

const sheets = themed((c) => ({
  controls: { gap: 12 },
  problem: { ...text(12, c.loss), lineHeight: 18 },
  start: { alignSelf: "stretch", height: 44 },
  note: { ...text(12, c.textSecondary), lineHeight: 18 },
}));
