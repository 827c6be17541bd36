import { View } from "react-native";
import { useTranslations } from "use-intl";
import { SubmitBtn } from "../../../../accounts/forms/SubmitBtn";
import { useAuthSheet } from "../../../../accounts/forms/useAuthSheet";
import { Btn } from "../../../../ui";

interface ButtonsProps {
  /** Of the test identifiers. */
  prefix: string;
  submitID?: string;
  submitLabel: string;
  busy: boolean;
  onSubmit(): void;
  onCancel(): void;
}

/** Sends a form, or closes it. */
export function Buttons({ prefix, submitID, submitLabel, busy, onSubmit, onCancel }: ButtonsProps) {
  const t = useTranslations();
  return (
    <View style={useAuthSheet().rowWrap}>
      <SubmitBtn
        label={submitLabel}
        busy={busy}
        onPress={onSubmit}
        testID={submitID ?? `${prefix}-submit`}
      />
      <Btn
        label={t("account.security.cancel")}
        disabled={busy}
        onPress={onCancel}
        testID={`${prefix}-cancel`}
      />
    </View>
  );
}
