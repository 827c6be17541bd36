import { useEffect, useState } from "react";
import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { AlertText, Btn, pageSheets, useSheet } from "../../ui";
import { type AuthUser, fetchPendingSignup } from "../authClient";
import { CodeStep, type SentCode } from "./CodeStep";
import { DetailsStep } from "./DetailsStep";
import { useAuthSheet } from "./useAuthSheet";

type Step =
  | { name: "checking" }
  | { name: "details"; email: string }
  | { name: "code"; sent: SentCode }
  | { name: "expired" };

/** Creates an account: an address and a password first, then the code e-mailed to that address. */
export function SignUpFlow({ onCreated }: { onCreated(user: AuthUser): void }) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const sheet = useAuthSheet();
  const [step, setStep] = useState<Step>({ name: "checking" });

  useEffect(() => {
    let closed = false;
    fetchPendingSignup().then((pending) => {
      if (closed) return;
      setStep(
        pending
          ? { name: "code", sent: { ...pending, password: null, startedAtMs: Date.now() } }
          : { name: "details", email: "" },
      );
    });
    return () => {
      closed = true;
    };
  }, []);

  switch (step.name) {
    case "checking":
      return <Text style={page.note}>{t("common.loading")}</Text>;
    case "details":
      return (
        <DetailsStep
          initialEmail={step.email}
          onStarted={(sent) => setStep({ name: "code", sent })}
        />
      );
    case "code":
      return (
        <CodeStep
          sent={step.sent}
          onResent={(sent) => setStep({ name: "code", sent })}
          onBack={() => setStep({ name: "details", email: step.sent.email })}
          onExpired={() => setStep({ name: "expired" })}
          onCreated={onCreated}
        />
      );
    case "expired":
      return (
        <View style={sheet.stack}>
          <AlertText testID="signup-expired" style={page.problem}>
            {t("signin.signupExpired")}
          </AlertText>
          <Btn
            kind="primary"
            label={t("signin.startAgain")}
            onPress={() => setStep({ name: "details", email: "" })}
            testID="signup-restart"
          />
        </View>
      );
  }
}
