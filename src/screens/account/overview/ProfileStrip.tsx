import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { useAuthSession } from "../../../accounts/authSession";
import { breakableEmail } from "../../../accounts/email";
import { ProfileAvatar } from "../../../accounts/profile/ProfileAvatar";
import { useLocalProfile } from "../../../accounts/profile/useLocalProfile";
import { Btn, pageSheets, themed, useSheet } from "../../../ui";

const SIGN_IN_LINE = {
  off: "stripNote",
  loading: "summaryLabel",
  unavailable: "stripUnavailable",
  signedOut: "stripSignedOut",
} as const;

/** Who uses the app. */
export function ProfileStrip({ onEdit }: { onEdit(): void }) {
  const t = useTranslations("account.profile");
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const session = useAuthSession();
  const { displayName, avatarColor } = useLocalProfile();
  const name = displayName || t("guest");
  return (
    <View testID="account-profile-strip" style={[page.card, sheet.strip]}>
      <ProfileAvatar name={name} color={avatarColor} size="lg" />
      <View accessible style={sheet.who}>
        <Text testID="account-profile-name" style={page.boxTitle}>
          {name}
        </Text>
        <Text testID="account-profile-signin" style={page.note}>
          {session.status === "signedIn"
            ? t("stripSignedIn", { email: breakableEmail(session.user.email) })
            : t(SIGN_IN_LINE[session.status])}
        </Text>
      </View>
      <Btn label={t("edit")} onPress={onEdit} style={sheet.edit} testID="account-profile-edit" />
    </View>
  );
}

const sheets = themed(() => ({
  strip: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 12, padding: 16 },
  who: { flexGrow: 1, flexShrink: 1, flexBasis: 120, gap: 2 },
  edit: { alignSelf: "center" },
}));
