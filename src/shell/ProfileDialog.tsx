/*
 * Shows who is using the app and what can be done from there, as the body and the footer of a
 * dialog. The body gathers the local profile, the balance, the bots and the session into a few
 * rows. The footer chooses its buttons by the session's status and by how far signing out has got.
 * Both parts read the session themselves, so they need nothing from each other.
 */
import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { SIGNIN_STATUS_KEY, useAuthSession } from "../accounts/authSession";
import { breakableEmail } from "../accounts/email";
import { ProfileAvatar } from "../accounts/profile/ProfileAvatar";
import { useLocalProfile } from "../accounts/profile/useLocalProfile";
import { useSignOut } from "../accounts/useSignOut";
import { useBalanceText } from "../data/useBalanceText";
import { useBots } from "../data/useBots";
import { botCountText, useBotsService } from "../data/useBotsService";
import type { AppLink } from "../platform/appLink";
import { AlertText, go, LabelValue, text, themed, useSheet, useTheme } from "../ui";
import { DialogButton } from "./DialogButton";
import { DialogNote } from "./DialogNote";

/** Who uses the app on this device, in a few lines. */
export function ProfileDialogBody() {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  const { displayName } = useLocalProfile();
  const balance = useBalanceText();
  const service = useBotsService();
  const { bots } = useBots();
  const session = useAuthSession();
  // Uses || and not ??, so that an empty name also becomes the guest text. The avatar gets the
  // same result.
  const name = displayName || t("account.profile.guest");
  // The email is read only when the status is signedIn; every other status is looked up in
  // SIGNIN_STATUS_KEY for its text.
  const signIn =
    session.status === "signedIn"
      ? breakableEmail(session.user.email)
      : t(SIGNIN_STATUS_KEY[session.status]);
  return (
    <View testID="profile-menu" style={sheet.body}>
      <View style={sheet.head}>
        <ProfileAvatar name={name} color="gold" size="lg" />
        <View style={sheet.who}>
          <Text testID="profile-menu-name" style={sheet.name}>
            {name}
          </Text>
          <Text style={sheet.summary}>{t("account.profile.summaryLabel")}</Text>
        </View>
      </View>
      <LabelValue label={t("account.wallet.title")} value={balance} />
      <LabelValue label={t("account.bots.total")} value={botCountText(t, bots.length, service)} />
      <LabelValue label={t("account.signin.title")} value={signIn} />
      <DialogNote>
        {session.status === "off" ? t("account.menu.note") : t("proto.simLabel")}
      </DialogNote>
    </View>
  );
}

/**
 * Theme, edit and account are there in every status. signedIn adds signing out, and signedOut adds
 * signing in, which then takes the primary kind while the account button steps back to secondary.
 * So one button is marked primary in each case, and a change to one condition has to keep the
 * other in step.
 */
export function ProfileDialogFooter({ onClose }: { onClose(): void }) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  const { toggleTheme } = useTheme();
  const { status } = useAuthSession();
  // This state follows the attempt to sign out, not the session: "busy" disables the button
  // against a second press, and "failed" puts the error before the buttons.
  const { state, signOut } = useSignOut();
  // Used by the buttons that lead to another place. Switching the theme and signing out don't call
  // onClose, so a failed attempt can still be shown here.
  const openPlace = (href: AppLink) => {
    onClose();
    go(href);
  };
  return (
    <>
      {state === "failed" && (
        <AlertText testID="profile-menu-signout-error" style={sheet.error}>
          {t("account.signin.signOutFailed")}
        </AlertText>
      )}
      <DialogButton label={t("theme.toggle")} onPress={toggleTheme} />
      <DialogButton
        testID="profile-menu-edit"
        label={t("account.profile.edit")}
        onPress={() => openPlace("/account?tab=settings")}
      />
      {status === "signedIn" && (
        <DialogButton
          testID="profile-menu-signout"
          label={t("account.signin.signOut")}
          disabled={state === "busy"}
          onPress={() => signOut(false)}
        />
      )}
      <DialogButton
        testID="profile-menu-account"
        label={t("proto.openAccount")}
        kind={status === "signedOut" ? "secondary" : "primary"}
        onPress={() => openPlace("/account")}
      />
      {status === "signedOut" && (
        <DialogButton
          testID="profile-menu-signin"
          label={t("signin.signInButton")}
          kind="primary"
          onPress={() => openPlace("/signin")}
        />
      )}
    </>
  );
}

/**
 * who takes the width that the avatar leaves, so a long name wraps beside it.
 */
const sheets = themed((c) => ({
  body: { gap: 12 },
  head: { flexDirection: "row", alignItems: "center", gap: 12, marginBottom: 4 },
  who: { flex: 1, gap: 3 },
  name: { ...text(16, c.ink, "700"), lineHeight: 21 },
  summary: text(12, c.textSecondary),
  error: { ...text(12, c.red), width: "100%", textAlign: "right" },
}));
