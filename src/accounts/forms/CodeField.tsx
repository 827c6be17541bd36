import { StyleSheet, type TextInputProps } from "react-native";
import { useTranslations } from "use-intl";
import { F, Field } from "../../ui";
import { digitsOf } from "../codes";

interface CodeFieldProps {
  label: string;
  value: string;
  onChange(code: string): void;
  onSubmit?(): void;
  /** "app" takes digits only, "backup" a backup code, "either" one or the other as typed. */
  kind?: "app" | "backup" | "either";
  /** Of a code of digits. */
  length?: number;
  testID: string;
}

export function CodeField({
  label,
  value,
  onChange,
  onSubmit,
  kind = "app",
  length = 6,
  testID,
}: CodeFieldProps) {
  const t = useTranslations();
  const typing: TextInputProps =
    kind === "app"
      ? {
          keyboardType: "number-pad",
          // Room for a pasted code with blanks between its digits.
          maxLength: 16,
          onChangeText: (typed) => onChange(digitsOf(typed, length)),
        }
      : {
          autoCapitalize: "characters",
          maxLength: 24,
          placeholder: kind === "backup" ? t("signin.backupPlaceholder") : undefined,
          onChangeText: onChange,
        };
  return (
    <Field
      {...typing}
      label={label}
      value={value}
      onSubmitEditing={onSubmit}
      autoComplete="one-time-code"
      style={styles.code}
      testID={testID}
    />
  );
}

const styles = StyleSheet.create({ code: { fontFamily: F.mono, letterSpacing: 1.3 } });
