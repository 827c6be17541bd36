import { useTranslations } from "use-intl";
import { Field } from "../../ui";

interface EmailFieldProps {
  value: string;
  onChange(email: string): void;
  onSubmit?(): void;
  /** `onSubmit` goes on to another field. */
  leadsOn?: boolean;
  testID: string;
}

export function EmailField({
  value,
  onChange,
  onSubmit,
  leadsOn = false,
  testID,
}: EmailFieldProps) {
  const t = useTranslations();
  return (
    <Field
      label={t("signin.emailLabel")}
      placeholder={t("signin.emailPlaceholder")}
      value={value}
      onChangeText={onChange}
      onSubmitEditing={onSubmit}
      returnKeyType={leadsOn ? "next" : "done"}
      submitBehavior={leadsOn ? "submit" : "blurAndSubmit"}
      keyboardType="email-address"
      autoComplete="email"
      textContentType="username"
      maxLength={320}
      testID={testID}
    />
  );
}
