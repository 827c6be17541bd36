import { useState } from "react";
import { Text, View } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { addBrowserProfileToAccount } from "../../accounts/authClient";
import { updateUser } from "../../accounts/authSession";
import { useAuthSheet } from "../../accounts/forms/useAuthSheet";
import { ProfileAvatar } from "../../accounts/profile/ProfileAvatar";
import { reconcileProfile } from "../../accounts/profile/reconcileProfile";
import { useLocalProfile } from "../../accounts/profile/useLocalProfile";
import { AlertText, Btn, LabelValue, pageSheets, themed, useSheet, useTheme } from "../../ui";

/** Offers to give an account that has no profile the one of this device. */
export function ProfileImport() {
  const t = useTranslations();
  const locale = useLocale();
  const page = useSheet(pageSheets);
  const auth = useAuthSheet();
  const sheet = useSheet(sheets);
  const { theme } = useTheme();
  const { profile, displayName, avatarColor } = useLocalProfile();
  const [state, setState] = useState<"ask" | "adding" | "added" | "failed" | "skipped">("ask");
  const name = displayName || t("account.profile.guest");

  async function add() {
    if (!profile) return;
    setState("adding");
    const user = await addBrowserProfileToAccount({
      browserProfileId: profile.id,
      displayName,
      avatarColor,
      locale,
      theme,
    });
    if (user && updateUser(user)) reconcileProfile(user);
    setState(user ? "added" : "failed");
  }

  if (state === "added") {
    return (
      <AlertText polite testID="signin-import-done" style={page.note}>
        {t("signin.importDone")}
      </AlertText>
    );
  }
  if (state === "skipped") {
    return (
      <Text testID="signin-import-skipped" style={page.note}>
        {t("signin.importSkipped")}
      </Text>
    );
  }
  return (
    <View testID="signin-import" style={sheet.box}>
      <Text accessibilityRole="header" style={page.boxTitle}>
        {t("signin.importTitle")}
      </Text>
      <Text style={page.note}>{t("signin.importBody")}</Text>
      <View style={auth.rowWrap}>
        <ProfileAvatar name={name} color={avatarColor} />
        <Text testID="signin-import-name" style={auth.primary}>
          {name}
        </Text>
      </View>
      <View style={auth.steps}>
        <LabelValue
          label={t("signin.importColor")}
          value={t(`account.profile.color.${avatarColor}`)}
        />
        <LabelValue
          label={t("signin.importLanguage")}
          value={t(locale === "en" ? "lang.en" : "lang.zh")}
        />
        <LabelValue
          label={t("signin.importTheme")}
          value={t(theme === "light" ? "theme.light" : "theme.dark")}
        />
      </View>
      <Text style={page.note}>{t("signin.importNote")}</Text>
      {state === "failed" && <AlertText style={page.problem}>{t("signin.importFailed")}</AlertText>}
      <View style={auth.rowWrap}>
        <Btn
          kind="primary"
          label={t("signin.importAdd")}
          disabled={state === "adding"}
          onPress={add}
          testID="signin-import-add"
        />
        <Btn
          label={t("signin.importSkip")}
          disabled={state === "adding"}
          onPress={() => setState("skipped")}
          testID="signin-import-skip"
        />
      </View>
    </View>
  );
}

const sheets = themed((c) => ({
  box: { gap: 12, padding: 12, borderWidth: 1, borderColor: c.borderSubtle, borderRadius: 8 },
}));
