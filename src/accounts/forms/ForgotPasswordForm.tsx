import { useEffect, useState } from "react";
import { Text, View } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { AlertText, Btn, pageSheets, useSheet } from "../../ui";
import { fetchPendingReset, requestPasswordReset } from "../authClient";
import { breakableEmail } from "../email";
import { EmailField } from "./EmailField";
import { ProblemLine } from "./ProblemLine";
import { checkEmail, refusedProblem } from "./problems";
import { ResetForm } from "./ResetForm";
import { SubmitBtn } from "./SubmitBtn";
import { useAuthSheet } from "./useAuthSheet";
import { useFormRequest } from "./useFormRequest";

/** A reset code on its way; null for the address of a reset begun earlier. */
interface SentReset {
  email: string | null;
  minutes: number;
}

interface ForgotPasswordFormProps {
  initialEmail: string;
  onBack(): void;
}

export function ForgotPasswordForm({ initialEmail, onBack }: ForgotPasswordFormProps) {
  const t = useTranslations();
  const locale = useLocale();
  const page = useSheet(pageSheets);
  const sheet = useAuthSheet();
  const { busy, problem, setProblem, send } = useFormRequest();
  const [typed, setTyped] = useState(initialEmail);
  const [sent, setSent] = useState<SentReset | null>(null);

  useEffect(() => {
    let closed = false;
    fetchPendingReset().then((seconds) => {
      if (closed || seconds === null) return;
      const minutes = Math.max(1, Math.round(seconds / 60));
      setSent((asked) => asked ?? { email: null, minutes });
    });
    return () => {
      closed = true;
    };
  }, []);

  async function submit() {
    const { email, wrong } = checkEmail(typed);
    const result = await send(wrong, () => requestPasswordReset(email, locale));
    if (result?.kind === "sent") {
      setSent({ email, minutes: Math.round(result.expiresInSec / 60) });
    } else if (result) {
      setProblem(refusedProblem(result));
    }
  }

  const wayBack = (
    <>
      <Text testID="reset-no-way-back" style={page.note}>
        {t("signin.resetNoWayBack")}
      </Text>
      <Btn kind="link" label={t("signin.forgotBack")} onPress={onBack} testID="forgot-back" />
    </>
  );
  if (sent) {
    const { email, minutes } = sent;
    return (
      <View testID="forgot-sent" style={sheet.stack}>
        <AlertText polite style={sheet.primary}>
          {email === null
            ? t("signin.resetResumed", { minutes })
            : t("signin.forgotSent", { email: breakableEmail(email), minutes })}
        </AlertText>
        <ResetForm email={email} onAskAgain={() => setSent(null)} />
        {wayBack}
      </View>
    );
  }
  return (
    <View testID="forgot-form" style={sheet.stack}>
      <AlertText polite accessibilityRole="header" style={page.boxTitle}>
        {t("signin.forgotTitle")}
      </AlertText>
      <Text style={page.note}>{t("signin.forgotBody")}</Text>
      <EmailField value={typed} onChange={setTyped} onSubmit={submit} testID="forgot-email" />
      <SubmitBtn label={t("signin.forgotSend")} busy={busy} onPress={submit} testID="forgot-send" />
      <ProblemLine problem={problem} testID="forgot-error" />
      {wayBack}
    </View>
  );
}
