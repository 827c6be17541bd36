import { useEffect, useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { AlertText, Btn, pageSheets, useSheet } from "../../ui";
import { type AuthUser, confirmSignup, startSignup } from "../authClient";
import { looksLikeAppCode } from "../codes";
import { breakableEmail } from "../email";
import { CodeField } from "./CodeField";
import { ProblemLine } from "./ProblemLine";
import { refusedProblem } from "./problems";
import { SubmitBtn } from "./SubmitBtn";
import { useAuthSheet } from "./useAuthSheet";
import { useFormRequest } from "./useFormRequest";

/** A sign-up code on its way to somebody. */
export interface SentCode {
  email: string;
  /** Null for a sign-up begun before this screen was opened. */
  password: string | null;
  startedAtMs: number;
  expiresInSec: number;
}

interface CodeStepProps {
  sent: SentCode;
  onResent(sent: SentCode): void;
  /** Another address, or the password again, is needed. */
  onBack(): void;
  onExpired(): void;
  onCreated(user: AuthUser): void;
}

export function CodeStep({ sent, onResent, onBack, onExpired, onCreated }: CodeStepProps) {
  const t = useTranslations();
  const locale = useLocale();
  const page = useSheet(pageSheets);
  const sheet = useAuthSheet();
  const { busy, problem, setProblem, send } = useFormRequest();
  const [code, setCode] = useState("");
  const [resent, setResent] = useState(false);
  const { email, password, startedAtMs, expiresInSec } = sent;

  useEffect(() => {
    const leftMs = startedAtMs + expiresInSec * 1000 - Date.now();
    const timer = setTimeout(onExpired, Math.max(0, leftMs));
    return () => clearTimeout(timer);
  }, [startedAtMs, expiresInSec, onExpired]);

  async function confirm() {
    const result = await send(
      looksLikeAppCode(code) ? null : { key: "signin.errorEmailCodeFormat" },
      () => confirmSignup(code, locale),
    );
    if (!result) return;
    setCode("");
    if (result.kind === "ok") onCreated(result.user);
    else if (result.kind === "expired") onExpired();
    else setProblem(refusedProblem(result));
  }

  async function resend() {
    if (password === null) return onBack();
    setResent(false);
    const result = await send(null, () => startSignup(email, password, locale));
    if (!result) return;
    setCode("");
    if (result.kind === "started") {
      setResent(true);
      onResent({ ...sent, startedAtMs: Date.now(), expiresInSec: result.expiresInSec });
    } else {
      setProblem(refusedProblem(result));
    }
  }

  return (
    <View testID="signup-code-form" style={sheet.stack}>
      <Text accessibilityRole="header" style={page.boxTitle}>
        {t("signin.codeSentTitle")}
      </Text>
      <AlertText polite testID="signup-code-sent" style={page.note}>
        {t("signin.codeSentBody", {
          email: breakableEmail(email),
          minutes: Math.round(expiresInSec / 60),
        })}
      </AlertText>
      <CodeField
        label={t("signin.emailCodeLabel")}
        value={code}
        onChange={setCode}
        onSubmit={confirm}
        testID="signup-code"
      />
      <SubmitBtn
        label={t("signin.confirmButton")}
        busy={busy}
        onPress={confirm}
        testID="signup-confirm"
      />
      <ProblemLine problem={problem} testID="signup-code-error" />
      {resent && (
        <AlertText polite testID="signup-code-resent" style={page.note}>
          {t("signin.codeResent")}
        </AlertText>
      )}
      <View style={styles.links}>
        <Btn
          kind="link"
          label={t("signin.resendCode")}
          disabled={busy}
          onPress={resend}
          testID="signup-code-resend"
        />
        <Btn
          kind="link"
          label={t("signin.changeEmail")}
          disabled={busy}
          onPress={onBack}
          testID="signup-change-email"
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  links: { flexDirection: "row", flexWrap: "wrap", columnGap: 16, rowGap: 4 },
});
