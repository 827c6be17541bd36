import { useState } from "react";
import { View } from "react-native";
import { useTranslations } from "use-intl";
import { looksLikeAppCode } from "../../../../accounts/codes";
import { AuthenticatorSetupSteps } from "../../../../accounts/forms/AuthenticatorSetupSteps";
import { CodeField } from "../../../../accounts/forms/CodeField";
import { ProblemLine } from "../../../../accounts/forms/ProblemLine";
import { refusedProblem } from "../../../../accounts/forms/problems";
import { useAuthSheet } from "../../../../accounts/forms/useAuthSheet";
import { useFormRequest } from "../../../../accounts/forms/useFormRequest";
import {
  confirmAuthenticatorChange,
  startAuthenticatorChange,
} from "../../../../accounts/securityClient";
import { AlertText, Btn, pageSheets, useSheet } from "../../../../ui";
import { Buttons } from "./Buttons";
import { Recheck } from "./Recheck";
import type { Refused } from "./useSecurity";

interface AuthenticatorSetup {
  secret: string;
  otpauthUri: string;
  expiresInSec: number;
}

interface NewAuthenticatorProps {
  /** An app is on already, and this one takes its place. */
  isOn: boolean;
  refused: Refused;
  /** Backup codes come with an account's first app. */
  onDone(backupCodes: string[] | null): void;
  /** The app is on, but its backup codes never arrived. */
  onCodesLost(): void;
  onStartOver(): void;
  /** `inDoubt`: the new app may be in force all the same. */
  onCancel(inDoubt: boolean): void;
}

/** Turns the authenticator app on, or moves it to another phone. */
export function NewAuthenticator({
  isOn,
  refused,
  onDone,
  onCodesLost,
  onStartOver,
  onCancel,
}: NewAuthenticatorProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const sheet = useAuthSheet();
  const [setup, setSetup] = useState<AuthenticatorSetup | "expired" | null>(null);
  /** No answer came to a code, so the new app may be in force. */
  const [inDoubt, setInDoubt] = useState(false);
  const cancel = () => onCancel(inDoubt);

  if (setup === null) {
    return (
      <Recheck
        prefix="security-authenticator"
        intro={t(isOn ? "account.security.authenticatorBody" : "account.security.turnOnBody")}
        withCode={isOn}
        submitLabel={t("signin.continueButton")}
        onSubmit={async (proof) => {
          const result = await startAuthenticatorChange(proof);
          if (result.kind !== "started") return refused(result);
          setSetup(result);
          setInDoubt(false);
          return null;
        }}
        onCancel={cancel}
      />
    );
  }
  if (setup === "expired") {
    return (
      <View style={sheet.stack}>
        <AlertText testID="setup-expired" style={page.problem}>
          {t(isOn && inDoubt ? "account.security.authenticatorInDoubt" : "signin.setupExpired")}
        </AlertText>
        <Btn
          kind="primary"
          label={t("signin.startAgain")}
          onPress={() => {
            setSetup(null);
            onStartOver();
          }}
          testID="setup-restart"
        />
      </View>
    );
  }
  return (
    <ConfirmSetup
      setup={setup}
      isOn={isOn}
      onDone={onDone}
      onCodesLost={onCodesLost}
      onExpired={() => setSetup("expired")}
      onDoubt={setInDoubt}
      onCancel={cancel}
    />
  );
}

interface ConfirmSetupProps extends Pick<NewAuthenticatorProps, "isOn" | "onDone" | "onCodesLost"> {
  setup: AuthenticatorSetup;
  onExpired(): void;
  onDoubt(inDoubt: boolean): void;
  onCancel(): void;
}

function ConfirmSetup({
  setup,
  isOn,
  onDone,
  onCodesLost,
  onExpired,
  onDoubt,
  onCancel,
}: ConfirmSetupProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const sheet = useAuthSheet();
  const { busy, problem, setProblem, send } = useFormRequest();
  const [code, setCode] = useState("");

  async function confirm() {
    const result = await send(
      looksLikeAppCode(code) ? null : { key: "signin.errorCodeFormat" },
      () => confirmAuthenticatorChange(code, isOn),
    );
    if (!result) return;
    setCode("");
    if (result.kind === "ok") onDone(result.backupCodes);
    else if (result.kind === "codes_lost") onCodesLost();
    else if (result.kind === "expired") onExpired();
    else if (result.kind === "in_doubt") {
      onDoubt(true);
      setProblem({ key: "account.security.authenticatorInDoubt" });
    } else {
      // A setup that still takes codes hasn't done its work.
      if (result.kind === "wrong_code") onDoubt(false);
      setProblem(refusedProblem(result));
    }
  }

  return (
    <View testID="security-authenticator-setup" style={sheet.stack}>
      <AuthenticatorSetupSteps secret={setup.secret} otpauthUri={setup.otpauthUri} />
      <CodeField
        label={t("signin.codeLabel")}
        value={code}
        onChange={setCode}
        onSubmit={confirm}
        testID="setup-code"
      />
      <Buttons
        prefix="setup"
        submitLabel={t("signin.confirmButton")}
        busy={busy}
        onSubmit={confirm}
        onCancel={onCancel}
      />
      <AlertText polite style={page.note}>
        {t("signin.setupLasts", { minutes: Math.round(setup.expiresInSec / 60) })}
      </AlertText>
      <ProblemLine problem={problem} testID="setup-error" />
    </View>
  );
}
