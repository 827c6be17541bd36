import { useTranslations } from "use-intl";
import { Field } from "../../ui";

interface EmailFieldProps {
  value: string;
  onChange(email: string): void;
  onSubmit?(): void;
  testID: string;
}

export function EmailField({ value, onChange, onSubmit, testID }: EmailFieldProps) {
  const t = useTranslations();
  return (
    <Field
      label={t("signin.emailLabel")}
      placeholder={t("signin.emailPlaceholder")}
      value={value}
      onChangeText={onChange}
      onSubmitEditing={onSubmit}
      keyboardType="email-address"
      autoComplete="email"
      textContentType="username"
      maxLength={320}
      testID={testID}
    />
  );
}
