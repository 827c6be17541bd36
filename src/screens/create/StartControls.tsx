import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { AlertText, Btn, pageSheets, useSheet } from "../../ui";
import { Agreement } from "./Agreement";
import type { CreateModel } from "./useCreateModel";

export interface StartProps {
  model: CreateModel;
  /** The capital's field is far away. */
  withCapital?: boolean;
  onStart(): void;
  /** Why the last start failed, to be read while the form is mended. */
  startProblem: string | null;
}

/** The end of both setups: what still stands in the way, the agreement and the start. */
export function StartControls({ model, withCapital, onStart, startProblem }: StartProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const { capitalErrorText, paramsProblem, canSubmit } = model;
  return (
    <View style={styles.controls}>
      {withCapital && capitalErrorText && (
        <AlertText style={page.problem}>{capitalErrorText}</AlertText>
      )}
      {paramsProblem && (
        <AlertText testID="params-error" style={page.problem}>
          {t(paramsProblem.text)}
        </AlertText>
      )}
      {startProblem && (
        <AlertText testID="create-bot-error" style={page.problem}>
          {startProblem}
        </AlertText>
      )}
      <Agreement model={model} />
      <Btn
        wide
        kind="primary"
        testID="create-bot-submit-btn"
        label={t("botConfig.startBot")}
        size={14}
        disabled={!canSubmit}
        onPress={onStart}
        style={styles.start}
      />
      <Text style={page.note}>{t("common.reassurance")}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  controls: { gap: 12 },
  start: { height: 44 },
});
