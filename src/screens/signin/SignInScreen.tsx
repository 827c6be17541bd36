import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { AuthSession, AuthUser } from "../../accounts/authClient";
import { enterAccount, takeSignInNote, useAuthSession } from "../../accounts/authSession";
import { breakableEmail } from "../../accounts/email";
import { useAuthSheet } from "../../accounts/forms/useAuthSheet";
import { useDataValue } from "../../data/useData";
import { useSearchParams } from "../../platform/router/router";
import { AlertText, Card, PageTitle, pageSheets, useSheet } from "../../ui";
import { type FreshSignIn, SignedInDone } from "./SignedInDone";
import { SignedOutForms } from "./SignedOutForms";
import { SignOutButton } from "./SignOutButton";
import { ToAccount } from "./ToAccount";

const NOTE_KEY = {
  signedOut: "account.signin.signOutDone",
  deleted: "account.deleteAccount.done",
  maybeDeleted: "account.deleteAccount.signedOut",
} as const;

export function SignInScreen() {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const auth = useAuthSheet();
  const [note, setNote] = useState(takeSignInNote);
  const [fresh, setFresh] = useState<FreshSignIn | null>(null);
  const provider = useDataValue((data) => data.provider);
  const { status } = useAuthSession();
  const mode = useSearchParams().get("mode");

  function signedIn(user: AuthUser, backupCodesLeft: number | null) {
    const profile = enterAccount(user, provider);
    setNote(null);
    setFresh({ user, backupCodesLeft, profile });
  }

  return (
    <View style={page.content}>
      <View testID="signin-page" style={styles.column}>
        <PageTitle>{t(titleOf(fresh ? "signedIn" : status, mode))}</PageTitle>
        {note && (
          <AlertText polite testID="signin-note" style={auth.primary}>
            {t(NOTE_KEY[note])}
          </AlertText>
        )}
        <Card testID="signin-card">
          <Content fresh={fresh} onSignedIn={signedIn} />
        </Card>
      </View>
    </View>
  );
}

function titleOf(status: AuthSession["status"], mode: string | null) {
  if (status === "signedIn") return "signin.doneTitle";
  return status === "signedOut" && mode === "signup" ? "signin.tabSignUp" : "signin.title";
}

interface ContentProps {
  fresh: FreshSignIn | null;
  onSignedIn(user: AuthUser, backupCodesLeft: number | null): void;
}

/** What the card says to each state of the sign-in. */
function Content({ fresh, onSignedIn }: ContentProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const auth = useAuthSheet();
  const session = useAuthSession();
  const forgot = useSearchParams().get("mode") === "forgot";

  if (session.status === "off") {
    return (
      <>
        <Text testID="signin-off" style={auth.primary}>
          {t("signin.off")}
        </Text>
        <ToAccount />
      </>
    );
  }
  if (fresh) return <SignedInDone {...fresh} />;
  switch (session.status) {
    case "loading":
      return <Text style={page.note}>{t("common.loading")}</Text>;
    case "unavailable":
      return (
        <Text testID="signin-unavailable" style={auth.primary}>
          {t("signin.unavailable")}
        </Text>
      );
    case "signedIn":
      return (
        <>
          <Text testID="signin-already" style={auth.primary}>
            {t("signin.already", { email: breakableEmail(session.user.email) })}
          </Text>
          {forgot && (
            <Text testID="signin-already-password" style={page.note}>
              {t("signin.alreadyPassword")}
            </Text>
          )}
          <ToAccount />
          <SignOutButton testID="signin-signout" />
        </>
      );
    case "signedOut":
      return <SignedOutForms google={session.google} onSignedIn={onSignedIn} />;
  }
}

const styles = StyleSheet.create({
  column: { width: "100%", maxWidth: 512, alignSelf: "center", gap: 16 },
});
