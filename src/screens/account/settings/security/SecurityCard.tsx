import { useEffect, useState } from "react";
import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { BackupCodesPanel } from "../../../../accounts/forms/BackupCodesPanel";
import { useAuthSheet } from "../../../../accounts/forms/useAuthSheet";
import type { SecurityState } from "../../../../accounts/securityClient";
import type { TextKey } from "../../../../messages/catalogs";
import { onBackButton } from "../../../../platform/backButton";
import { useStore } from "../../../../platform/stores/createStore";
import { AlertText, Btn, Card, InSight, pageSheets, useProto, useSheet } from "../../../../ui";
import { newBackupCodes } from "./newBackupCodes";
import { type ChangeOutcome, type SecurityChange, SecurityForm } from "./SecurityForm";
import type { Security } from "./useSecurity";

interface SecurityCardProps extends Security {
  email: string;
}

/** How an account is secured, and everything that changes it. */
export function SecurityCard({ email, security, changed, refused }: SecurityCardProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const sheet = useAuthSheet();
  const made = useStore(newBackupCodes);
  const unsaved = made?.email === email ? made.codes : null;
  const [change, setChange] = useState<SecurityChange | null>(null);
  const [note, setNote] = useState<TextKey | null>(null);

  function open(next: SecurityChange) {
    setNote(null);
    setChange(next);
  }

  function end({ note, security, backupCodes, next }: ChangeOutcome = {}) {
    setChange(next ?? null);
    setNote(note ?? null);
    if (backupCodes) newBackupCodes.set({ email, codes: backupCodes });
    changed({ ...security, ...(backupCodes && { backupCodesLeft: backupCodes.length }) });
  }

  return (
    <Card testID="account-security-card" title={t("account.security.title")}>
      <Text style={page.note}>{t("account.security.body")}</Text>
      {security === "loading" && <Text style={page.note}>{t("common.loading")}</Text>}
      {security === "failed" && (
        <AlertText testID="security-failed" style={page.problem}>
          {t("account.security.stateFailed")}
        </AlertText>
      )}
      {typeof security === "object" && (
        <>
          <SecurityLines {...security} />
          <View style={sheet.rowWrap}>
            {choicesFor(security).map(([choice, label]) => (
              <Btn
                key={choice}
                label={t(label)}
                disabled={change !== null || unsaved !== null}
                onPress={() => open(choice)}
                testID={`security-${choice}-open`}
              />
            ))}
          </View>
        </>
      )}
      {unsaved && (
        <InSight>
          <UnsavedCodes email={email} codes={unsaved} />
        </InSight>
      )}
      {change && (
        <InSight key={change}>
          <SecurityForm
            change={change}
            email={email}
            isOn={typeof security === "object" && security.authenticator}
            refused={refused}
            onStartOver={changed}
            onEnd={end}
          />
        </InSight>
      )}
      {note && !unsaved && (
        <InSight>
          <AlertText polite testID="security-note" style={page.note}>
            {t(note)}
          </AlertText>
        </InSight>
      )}
    </Card>
  );
}

function SecurityLines({ google, password, authenticator, backupCodesLeft }: SecurityState) {
  const t = useTranslations();
  const sheet = useAuthSheet();
  return (
    <>
      {google && (
        <Text testID="security-google" style={sheet.primary}>
          {t("account.security.google")}
        </Text>
      )}
      {password ? (
        <Text testID="security-authenticator-state" style={sheet.primary}>
          {authenticator
            ? t("account.security.authenticatorOn", { count: backupCodesLeft })
            : t("account.security.authenticatorOff")}
        </Text>
      ) : (
        <Text testID="security-no-password" style={sheet.primary}>
          {t("account.security.noPassword")}
        </Text>
      )}
    </>
  );
}

function choicesFor({ password, authenticator }: SecurityState): [SecurityChange, TextKey][] {
  if (!password) return [["set", "account.security.setPassword"]];
  const always: [SecurityChange, TextKey] = ["password", "account.security.changePassword"];
  if (!authenticator) return [always, ["authenticator", "account.security.turnOn"]];
  return [
    always,
    ["authenticator", "account.security.changeAuthenticator"],
    ["codes", "account.security.newBackupCodes"],
    ["off", "account.security.turnOff"],
  ];
}

/** The back button doesn't take away what is told only once. */
function UnsavedCodes({ email, codes }: { email: string; codes: string[] }) {
  const t = useTranslations();
  const { toast } = useProto();
  useEffect(
    () =>
      onBackButton(() => {
        toast(t("signin.backupTitle"));
        return true;
      }),
    [t, toast],
  );
  return (
    <BackupCodesPanel
      email={email}
      codes={codes}
      continueLabel={t("account.security.done")}
      onContinue={() => newBackupCodes.set(null)}
    />
  );
}
