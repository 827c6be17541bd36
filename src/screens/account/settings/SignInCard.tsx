import { useState } from "react";
import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { AuthSession } from "../../../accounts/authClient";
import { SIGNIN_STATUS_KEY, takeSignInNote, useAuthSession } from "../../../accounts/authSession";
import { breakableEmail } from "../../../accounts/email";
import { useAuthSheet } from "../../../accounts/forms/useAuthSheet";
import { OWNER_STATUS_KEY, type OwnerAccount } from "../../../accounts/operator/ownerAccount";
import { useSignOut } from "../../../accounts/useSignOut";
import { botsRunOnServer, useBotsService } from "../../../data/useBotsService";
import type { TextKey } from "../../../messages/catalogs";
import { AlertText, Btn, Card, go, InSight, LabelValue, pageSheets, useSheet } from "../../../ui";
import { writeAccountHref } from "../accountLink";

interface SignInCardProps {
  owner: OwnerAccount["status"];
  onShowOwnerCard(): void;
}

/** Who is signed in, and the ways in and out; the site's operator has another one of their own. */
export function SignInCard({ owner, onShowOwnerCard }: SignInCardProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const form = useAuthSheet();
  const session = useAuthSession();
  const isOnServer = botsRunOnServer(useBotsService());
  const { state, signOut } = useSignOut(writeAccountHref("settings", "mt4"));
  const [wasSignedOut] = useState(() => takeSignInNote() === "signedOut");

  const body = bodyKey(session.status, isOnServer);
  const note =
    state === "failed"
      ? "account.signin.signOutFailed"
      : wasSignedOut && state === "idle" && "account.signin.signOutDone";
  const card = (
    <Card testID="account-signin-card" title={t("account.signin.title")}>
      <View style={form.stack}>
        <LabelValue
          label={t("account.center.status")}
          value={t(SIGNIN_STATUS_KEY[session.status])}
          testID="account-signin-status"
        />
        {session.status === "signedIn" && (
          <LabelValue
            label={t("account.signin.emailRow")}
            value={breakableEmail(session.user.email)}
            testID="account-signin-email"
          />
        )}
      </View>
      {body && <Text style={page.note}>{t(body)}</Text>}
      {session.status === "signedOut" && (
        <Btn
          kind="primary"
          role="link"
          label={t("account.signin.signInCta")}
          onPress={() => go("/signin")}
          testID="account-signin-start"
        />
      )}
      {session.status === "signedIn" && (
        <View style={form.rowWrap}>
          <Btn
            label={t("account.signin.signOut")}
            disabled={state === "busy"}
            onPress={() => signOut()}
            testID="account-signout"
          />
          <Btn
            label={t("account.signin.signOutEverywhere")}
            disabled={state === "busy"}
            onPress={() => signOut(true)}
            testID="account-signout-everywhere"
          />
        </View>
      )}
      {note && (
        <AlertText
          polite
          testID="account-signin-note"
          style={state === "failed" ? page.problem : page.note}
        >
          {t(note)}
        </AlertText>
      )}
      <View style={page.rule} />
      <LabelValue label={t("account.signin.ownerRow")} value={t(OWNER_STATUS_KEY[owner])} />
      <Text style={page.note}>{t("account.signin.ownerManage")}</Text>
      <Btn
        kind="link"
        label={t("account.signin.ownerShow")}
        onPress={onShowOwnerCard}
        testID="account-signin-owner-link"
      />
    </Card>
  );
  return wasSignedOut ? <InSight>{card}</InSight> : card;
}

function bodyKey(status: AuthSession["status"], isOnServer: boolean): TextKey | null {
  switch (status) {
    case "off":
      return isOnServer ? "account.signin.bodyServer" : "account.signin.body";
    case "unavailable":
      return "account.signin.unavailableBody";
    case "signedOut":
      return "account.signin.signedOutBody";
    case "signedIn":
      return "account.signin.signedInBody";
    case "loading":
      return null;
  }
}
