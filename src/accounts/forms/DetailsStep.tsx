import { useState } from "react";
import { Text, View } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { linkTo, pageSheets, useSheet } from "../../ui";
import { startSignup } from "../authClient";
import type { SentCode } from "./CodeStep";
import { EmailField } from "./EmailField";
import { NewPasswordFields, NO_PASSWORD, newPasswordProblem } from "./NewPasswordFields";
import { ProblemLine } from "./ProblemLine";
import { checkEmail, refusedProblem } from "./problems";
import { SubmitBtn } from "./SubmitBtn";
import { useAuthSheet } from "./useAuthSheet";
import { useFormRequest } from "./useFormRequest";

interface DetailsStepProps {
  initialEmail: string;
  onStarted(sent: SentCode): void;
}

export function DetailsStep({ initialEmail, onStarted }: DetailsStepProps) {
  const t = useTranslations();
  const locale = useLocale();
  const page = useSheet(pageSheets);
  const sheet = useAuthSheet();
  const { busy, problem, setProblem, send } = useFormRequest();
  const [typed, setTyped] = useState(initialEmail);
  const [newPassword, setNewPassword] = useState(NO_PASSWORD);

  async function submit() {
    const { email, wrong } = checkEmail(typed);
    const { password } = newPassword;
    const result = await send(wrong ?? newPasswordProblem(newPassword, email), () =>
      startSignup(email, password, locale),
    );
    if (result?.kind === "started") {
      onStarted({ email, password, startedAtMs: Date.now(), expiresInSec: result.expiresInSec });
    } else if (result) {
      setProblem(refusedProblem(result));
    }
  }

  return (
    <View testID="signup-form" style={sheet.stack}>
      <EmailField value={typed} onChange={setTyped} testID="signup-email" />
      <NewPasswordFields
        label={t("signin.passwordLabel")}
        repeatLabel={t("signin.passwordRepeatLabel")}
        value={newPassword}
        onChange={setNewPassword}
        onSubmit={submit}
        prefix="signup"
      />
      <Text testID="signup-agree" style={page.note}>
        {t.rich("signin.agree", { terms: linkTo("/terms"), privacy: linkTo("/privacy") })}
      </Text>
      <SubmitBtn
        label={t("signin.continueButton")}
        busy={busy}
        onPress={submit}
        testID="signup-continue"
      />
      <ProblemLine problem={problem} testID="signup-error" />
    </View>
  );
}
