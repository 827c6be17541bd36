import { View } from "react-native";
import { useTranslations } from "use-intl";
import { AlertText, Btn } from "../../ui";
import { useAuthSheet } from "../forms/useAuthSheet";

interface ConfirmProps {
  text: string;
  yesLabel: string;
  busy: boolean;
  onYes(): void;
  onCancel(): void;
  testID: string;
}

/** Asks once more before something that can't be taken back. */
export function Confirm({ text, yesLabel, busy, onYes, onCancel, testID }: ConfirmProps) {
  const t = useTranslations();
  const sheet = useAuthSheet();
  return (
    <View testID={`${testID}-confirm`} style={sheet.stack}>
      <AlertText polite style={sheet.primary}>
        {text}
      </AlertText>
      <View style={sheet.rowWrap}>
        <Btn
          kind="primary"
          label={yesLabel}
          disabled={busy}
          onPress={onYes}
          testID={`${testID}-yes`}
        />
        <Btn label={t("common.cancel")} disabled={busy} onPress={onCancel} />
      </View>
    </View>
  );
}
