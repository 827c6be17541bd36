import { type Ref, useState } from "react";
import type { TextInput } from "react-native";
import { useTranslations } from "use-intl";
import { Btn, Field } from "../../ui";

interface PasswordFieldProps {
  ref?: Ref<TextInput>;
  label: string;
  value: string;
  onChange(password: string): void;
  onSubmit?(): void;
  /** Which password the phone's password manager offers or keeps. */
  autofill?: "current-password" | "new-password";
  testID: string;
}

export function PasswordField({
  ref,
  label,
  value,
  onChange,
  onSubmit,
  autofill = "current-password",
  testID,
}: PasswordFieldProps) {
  const t = useTranslations();
  const [shown, setShown] = useState(false);
  return (
    <Field
      ref={ref}
      label={label}
      value={value}
      // A phone pastes the end of a line along, unseen.
      onChangeText={(typed) => onChange(typed.replace(/[\r\n]/g, ""))}
      onSubmitEditing={onSubmit}
      secureTextEntry={!shown}
      autoComplete={autofill}
      maxLength={512}
      testID={testID}
      end={
        <Btn
          label={t(shown ? "signin.hidePassword" : "signin.showPassword")}
          onPress={() => setShown(!shown)}
          style={{ height: 40 }}
          testID={`${testID}-toggle`}
        />
      }
    />
  );
}
