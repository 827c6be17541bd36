import { useState } from "react";
import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { leaveAccount } from "../../../accounts/authSession";
import type { FormProblem } from "../../../accounts/forms/problems";
import { useAuthSheet } from "../../../accounts/forms/useAuthSheet";
import { DELETED_ACCOUNT_DAYS } from "../../../accounts/limits";
import { deleteOwnAccount, type Proof } from "../../../accounts/securityClient";
import { BROWSER_OWNER, readPageOwner } from "../../../platform/requests/ownerFetch";
import { restartApp } from "../../../platform/restart";
import { AlertText, Btn, Card, Checkbox, InSight, pageSheets, useSheet } from "../../../ui";
import { Recheck } from "./security/Recheck";
import type { Security } from "./security/useSecurity";

/** Deletes the signed-in account with everything in it. */
export function DeleteAccountCard({ security, changed, refused }: Security) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const [isOpen, setOpen] = useState(false);
  return (
    <Card testID="delete-account-card" title={t("account.deleteAccount.title")}>
      <Text style={page.note}>{t("account.deleteAccount.body")}</Text>
      {isOpen ? (
        <InSight>
          <DeletePanel security={security} refused={refused} onCancel={() => setOpen(false)} />
        </InSight>
      ) : (
        <Btn
          kind="lossTint"
          label={t("account.deleteAccount.open")}
          onPress={() => {
            changed();
            setOpen(true);
          }}
          testID="delete-account-open"
        />
      )}
    </Card>
  );
}

interface DeletePanelProps extends Pick<Security, "security" | "refused"> {
  onCancel(): void;
}

/** Says what stays behind, and deletes the account once the user has proved that it is theirs. */
function DeletePanel({ security, refused, onCancel }: DeletePanelProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const sheet = useAuthSheet();
  const [understood, setUnderstood] = useState(false);
  const isKnown = typeof security === "object";

  async function remove(proof: Proof): Promise<FormProblem | null> {
    const result = await deleteOwnAccount(proof);
    if (result.kind === "unavailable") return { key: "account.deleteAccount.errorUnavailable" };
    if (result.kind !== "ok" && result.kind !== "signed_out") return refused(result);
    // Somebody else may have signed in meanwhile.
    if (![null, BROWSER_OWNER].includes(readPageOwner())) return null;
    leaveAccount(result.kind === "ok" ? "deleted" : "maybeDeleted", "/signin");
    restartApp();
    return null;
  }

  return (
    <View testID="delete-account-panel" style={sheet.stack}>
      <AlertText polite style={sheet.primary}>
        {t("account.deleteAccount.orders")}
      </AlertText>
      <Text style={sheet.primary}>
        {t("account.deleteAccount.keep", { days: DELETED_ACCOUNT_DAYS })}
      </Text>
      {security === "loading" && <Text style={page.note}>{t("common.loading")}</Text>}
      {security === "failed" && (
        <AlertText style={page.problem}>{t("account.security.stateFailed")}</AlertText>
      )}
      {isKnown && (
        <Checkbox
          label={t("account.deleteAccount.understood")}
          checked={understood}
          onChange={setUnderstood}
          testID="delete-account-understood"
        />
      )}
      {isKnown && security.password ? (
        <Recheck
          prefix="delete-account"
          passwordLabel={t("account.security.currentPassword")}
          withCode={security.authenticator}
          submitLabel={t("account.deleteAccount.submit")}
          check={() => (understood ? null : { key: "account.deleteAccount.errorCheck" })}
          onSubmit={remove}
          onCancel={onCancel}
          typedAgain="password"
        />
      ) : (
        <>
          {isKnown && understood && (
            <Text testID="delete-account-google" style={sheet.primary}>
              {t("account.deleteAccount.googleMissing")}
            </Text>
          )}
          <Btn label={t("common.cancel")} onPress={onCancel} testID="delete-account-cancel" />
        </>
      )}
    </View>
  );
}
