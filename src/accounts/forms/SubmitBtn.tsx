import { useTranslations } from "use-intl";
import { Btn } from "../../ui";

interface SubmitBtnProps {
  label: string;
  busy: boolean;
  onPress(): void;
  testID: string;
}

/** A form's main button, which says so while its request is out. */
export function SubmitBtn({ label, busy, onPress, testID }: SubmitBtnProps) {
  const t = useTranslations();
  return (
    <Btn
      kind="primary"
      label={busy ? t("signin.working") : label}
      busy={busy}
      onPress={onPress}
      testID={testID}
    />
  );
}
