import { useState } from "react";
import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { AuthUser } from "../../accounts/authClient";
import { breakableEmail } from "../../accounts/email";
import { useAuthSheet } from "../../accounts/forms/useAuthSheet";
import { BrowserDataCard } from "../../accounts/move/BrowserDataCard";
import type { ReconciledProfile } from "../../accounts/profile/reconcileProfile";
import { Btn, go, pageSheets, useSheet } from "../../ui";
import { ProfileImport } from "./ProfileImport";
import { ToAccount } from "./ToAccount";

/** A sign-in that just happened on this screen. */
export interface FreshSignIn {
  user: AuthUser;
  /** Null unless a backup code was used. */
  backupCodesLeft: number | null;
  profile: ReconciledProfile;
}

export function SignedInDone({ user, backupCodesLeft, profile }: FreshSignIn) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const sheet = useAuthSheet();
  const [skipped, setSkipped] = useState(false);
  return (
    <View testID="signin-done" style={sheet.stack}>
      <Text testID="signin-done-email" style={sheet.primary}>
        {t("signin.doneBody", { email: breakableEmail(user.email) })}
      </Text>
      {backupCodesLeft !== null && (
        <View testID="signin-backup-left" style={sheet.steps}>
          <Text style={page.note}>{t("signin.backupLeft", { count: backupCodesLeft })}</Text>
          <Btn
            kind="link"
            label={t("signin.toSecurity")}
            onPress={() => go("/account?tab=settings")}
            testID="signin-to-security"
          />
        </View>
      )}
      {profile === "mirrored" && (
        <Text testID="signin-from-account" style={page.note}>
          {t("signin.fromAccount", { name: user.displayName || t("account.profile.guest") })}
        </Text>
      )}
      {profile === "ask" && <ProfileImport />}
      {skipped ? (
        <Text testID="browser-data-skipped" style={page.note}>
          {t("account.browserData.skipped")}
        </Text>
      ) : (
        <BrowserDataCard onSkip={() => setSkipped(true)} />
      )}
      <ToAccount />
    </View>
  );
}
