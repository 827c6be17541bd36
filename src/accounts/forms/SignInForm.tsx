import { useRef, useState } from "react";
import { type TextInput, View } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { Btn } from "../../ui";
import { type AuthUser, signInWithPassword } from "../authClient";
import { EmailField } from "./EmailField";
import { PasswordField } from "./PasswordField";
import { ProblemLine } from "./ProblemLine";
import { checkEmail, refusedProblem } from "./problems";
import { NOT_ASKED, SecondFactorFields, secondFactorProblem } from "./SecondFactorFields";
import { SubmitBtn } from "./SubmitBtn";
import { useAuthSheet } from "./useAuthSheet";
import { useFormRequest } from "./useFormRequest";

interface SignInFormProps {
  /** `backupCodesLeft` is null unless a backup code was used. */
  onSignedIn(user: AuthUser, backupCodesLeft: number | null): void;
  onForgot(email: string): void;
}

export function SignInForm({ onSignedIn, onForgot }: SignInFormProps) {
  const t = useTranslations();
  const locale = useLocale();
  const sheet = useAuthSheet();
  const { busy, problem, setProblem, send } = useFormRequest();
  const [email, setEmail] = useState("");
  const [password, setPassword] = useState("");
  const [second, setSecond] = useState(NOT_ASKED);
  const passwordField = useRef<TextInput>(null);

  async function submit() {
    const checked = checkEmail(email);
    const wrong =
      checked.wrong ??
      (password === "" ? { key: "signin.errorPasswordEmpty" } : secondFactorProblem(second));
    const result = await send(wrong, () =>
      signInWithPassword({ email: checked.email, password, code: second.code, locale }),
    );
    if (!result) return;
    if (result.kind === "ok") {
      onSignedIn(result.user, result.usedBackupCode ? result.backupCodesLeft : null);
      return;
    }
    const needsSecond = result.kind === "second_factor_needed";
    const isOff = result.kind === "authenticator_off";
    setSecond((now) => ({ ...now, asked: needsSecond || (now.asked && !isOff), code: "" }));
    if (!needsSecond) setProblem(refusedProblem(result));
  }

  return (
    <View testID="signin-form" style={sheet.stack}>
      <EmailField
        value={email}
        onChange={(typed) => {
          setEmail(typed);
          setSecond({ ...second, asked: false, code: "" });
        }}
        onSubmit={() => (password === "" ? passwordField.current?.focus() : submit())}
        leadsOn={password === ""}
        testID="signin-email"
      />
      <PasswordField
        ref={passwordField}
        label={t("signin.passwordLabel")}
        value={password}
        onChange={setPassword}
        onSubmit={submit}
        testID="signin-password"
      />
      <Btn
        kind="link"
        label={t("signin.forgotLink")}
        onPress={() => onForgot(email)}
        testID="signin-forgot"
      />
      <SecondFactorFields
        intro={t("signin.secondFactorBody")}
        value={second}
        onChange={setSecond}
        onSwitch={() => setProblem(null)}
        onSubmit={submit}
        prefix="signin"
        codeTestID="signin-code"
      />
      <SubmitBtn
        label={t("signin.signInButton")}
        busy={busy}
        onPress={submit}
        testID="signin-submit"
      />
      <ProblemLine problem={problem} testID="signin-error" />
    </View>
  );
}
