import { Text } from "react-native";
import { useTranslations } from "use-intl";
import { pageSheets, useSheet } from "../../ui";
import { checkPassword } from "../password";
import { PasswordField } from "./PasswordField";
import { type FormProblem, PASSWORD_ERROR_KEY } from "./problems";

/** A new password, typed twice. */
interface NewPassword {
  password: string;
  repeat: string;
}

export const NO_PASSWORD: NewPassword = { password: "", repeat: "" };

interface NewPasswordFieldsProps {
  label: string;
  repeatLabel: string;
  value: NewPassword;
  /** Takes a change, not a value: a password manager fills both fields before either is drawn. */
  onChange(change: (held: NewPassword) => NewPassword): void;
  onSubmit?(): void;
  /** Of the test identifiers. */
  prefix: string;
}

/** A new password, its repeat and the rules for it. */
export function NewPasswordFields({
  label,
  repeatLabel,
  value,
  onChange,
  onSubmit,
  prefix,
}: NewPasswordFieldsProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  return (
    <>
      <PasswordField
        label={label}
        value={value.password}
        onChange={(password) => onChange((held) => ({ ...held, password }))}
        autofill="new-password"
        testID={`${prefix}-password`}
      />
      <PasswordField
        label={repeatLabel}
        value={value.repeat}
        onChange={(repeat) => onChange((held) => ({ ...held, repeat }))}
        onSubmit={onSubmit}
        autofill="new-password"
        testID={`${prefix}-password-repeat`}
      />
      <Text testID={`${prefix}-rules`} style={page.note}>
        {t("signin.passwordRules")}
      </Text>
    </>
  );
}

/** What is wrong with a new password for the account of an address. */
export function newPasswordProblem(value: NewPassword, email: string): FormProblem | null {
  const checked = checkPassword(value.password, email);
  if (!checked.ok) return { key: PASSWORD_ERROR_KEY[checked.reason] };
  return value.password === value.repeat ? null : { key: "signin.errorPasswordMismatch" };
}
