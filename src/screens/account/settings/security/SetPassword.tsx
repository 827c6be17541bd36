import { useState } from "react";
import { Text, View } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { looksLikeDigits } from "../../../../accounts/codes";
import { breakableEmail } from "../../../../accounts/email";
import { CodeField } from "../../../../accounts/forms/CodeField";
import {
  NewPasswordFields,
  NO_PASSWORD,
  newPasswordProblem,
} from "../../../../accounts/forms/NewPasswordFields";
import { ProblemLine } from "../../../../accounts/forms/ProblemLine";
import { refusedProblem } from "../../../../accounts/forms/problems";
import { useAuthSheet } from "../../../../accounts/forms/useAuthSheet";
import { useFormRequest } from "../../../../accounts/forms/useFormRequest";
import { RESET_CODE_DIGITS } from "../../../../accounts/limits";
import { confirmSetPassword, startSetPassword } from "../../../../accounts/securityClient";
import type { TextKey } from "../../../../messages/catalogs";
import { AlertText, Btn, pageSheets, useSheet } from "../../../../ui";
import { Buttons } from "./Buttons";

interface SetPasswordProps {
  email: string;
  /** Hears what to say about the password that the account has now. */
  onDone(note: TextKey): void;
  onCancel(): void;
}

/** Gives an account made with Google a password, with a code sent to its address. */
export function SetPassword({ email, onDone, onCancel }: SetPasswordProps) {
  const t = useTranslations();
  const locale = useLocale();
  const page = useSheet(pageSheets);
  const sheet = useAuthSheet();
  const { busy, problem, setProblem, send } = useFormRequest();
  /** Null until a code is on its way. */
  const [sent, setSent] = useState<{ minutes: number; again: boolean } | null>(null);
  const [code, setCode] = useState("");
  const [newPassword, setNewPassword] = useState(NO_PASSWORD);
  /** Sent without an answer, so it may be the account's by now. */
  const [inDoubt, setInDoubt] = useState<string | null>(null);

  /** The account has one already, maybe from the try whose answer was lost. */
  const endWithExisting = () =>
    onDone(
      newPassword.password === inDoubt
        ? "account.security.setPasswordDone"
        : "account.security.setPasswordHad",
    );

  async function sendCode() {
    const result = await send(null, () => startSetPassword(locale));
    if (result?.kind === "sent") {
      setSent({ minutes: Math.round(result.expiresInSec / 60), again: sent !== null });
      setCode("");
    } else if (result?.kind === "has_password") {
      endWithExisting();
    } else if (result) {
      setProblem(refusedProblem(result));
    }
  }

  async function confirm() {
    const wrong = looksLikeDigits(code, RESET_CODE_DIGITS)
      ? newPasswordProblem(newPassword, email)
      : ({ key: "signin.errorResetCodeFormat" } as const);
    const result = await send(wrong, () =>
      confirmSetPassword({ code, newPassword: newPassword.password }),
    );
    if (!result) return;
    switch (result.kind) {
      case "ok":
        return onDone("account.security.setPasswordDone");
      case "has_password":
        return endWithExisting();
      case "in_doubt":
        setInDoubt(newPassword.password);
        break;
      case "expired":
        setSent(null);
        setCode("");
        return setProblem({ key: "signin.resetExpired" });
      case "wrong_code":
        setCode("");
        break;
    }
    setProblem(refusedProblem(result));
  }

  if (!sent) {
    return (
      <View testID="security-set-start" style={sheet.stack}>
        <Text style={page.note}>
          {t("account.security.setPasswordBody", { email: breakableEmail(email) })}
        </Text>
        <Buttons
          prefix="security-set"
          submitID="security-set-send"
          submitLabel={t("account.security.setPasswordSend")}
          busy={busy}
          onSubmit={sendCode}
          onCancel={onCancel}
        />
        <ProblemLine problem={problem} testID="security-set-error" />
      </View>
    );
  }
  return (
    <View testID="security-set-form" style={sheet.stack}>
      <AlertText polite testID="security-set-sent" style={page.note}>
        {sent.again
          ? t("signin.codeResent")
          : t("account.security.setPasswordSent", {
              email: breakableEmail(email),
              minutes: sent.minutes,
            })}
      </AlertText>
      <CodeField
        label={t("signin.resetCodeLabel")}
        value={code}
        onChange={setCode}
        length={RESET_CODE_DIGITS}
        testID="security-set-code"
      />
      <NewPasswordFields
        label={t("account.security.newPassword")}
        repeatLabel={t("account.security.repeatNewPassword")}
        value={newPassword}
        onChange={setNewPassword}
        onSubmit={confirm}
        prefix="security-set"
      />
      <Buttons
        prefix="security-set"
        submitLabel={t("account.security.setPasswordSave")}
        busy={busy}
        onSubmit={confirm}
        onCancel={onCancel}
      />
      <Btn
        kind="link"
        label={t("signin.resendCode")}
        disabled={busy}
        onPress={sendCode}
        testID="security-set-resend"
      />
      <ProblemLine problem={problem} testID="security-set-error" />
    </View>
  );
}
