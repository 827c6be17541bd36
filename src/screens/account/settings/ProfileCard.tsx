import { useEffect, useRef, useState } from "react";
import { Text, type TextInput, View } from "react-native";
import { useTranslations } from "use-intl";
import { useAuthSession } from "../../../accounts/authSession";
import { DISPLAY_NAME_MAX, normalizeDisplayName } from "../../../accounts/profile/displayName";
import { ProfileAvatar } from "../../../accounts/profile/ProfileAvatar";
import {
  isAccountProfile,
  keepOwnProfile,
  type ProfileLook,
} from "../../../accounts/profile/profile";
import { isProfileUnsent } from "../../../accounts/profile/reconcileProfile";
import { sendProfile } from "../../../accounts/profile/sendProfile";
import { useLocalProfile } from "../../../accounts/profile/useLocalProfile";
import { AlertText, Btn, Card, Field, pageSheets, themed, useSheet } from "../../../ui";
import { AvatarColors } from "./AvatarColors";

const STATUS_KEY = {
  saved: "account.profile.saved",
  savedAccount: "account.profile.savedAccount",
  tooLong: "account.profile.errorTooLong",
  invalid: "account.profile.errorInvalid",
  storage: "account.profile.errorStorage",
  account: "account.profile.errorAccount",
} as const;

const sendToAccount = async () => ((await sendProfile()) ? "savedAccount" : "account");

interface ProfileCardProps {
  /** Puts the cursor into the name. */
  focusName: boolean;
  onNameFocused(): void;
}

/** The name and avatar of this device, which a signed-in account takes over. */
export function ProfileCard({ focusName, onNameFocused }: ProfileCardProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const session = useAuthSession();
  const isSignedIn = session.status === "signedIn";
  const stored = useLocalProfile();
  const version = stored.profile && `${stored.profile.id}:${stored.profile.updatedAtUtc}`;
  /** Gives way to a profile that is stored after it was begun. */
  const [draft, setDraft] = useState<(ProfileLook & { version: string | null }) | null>(null);
  const [status, setStatus] = useState<keyof typeof STATUS_KEY | null>(null);
  const nameField = useRef<TextInput>(null);

  useEffect(() => {
    if (!focusName) return;
    nameField.current?.focus();
    onNameFocused();
  }, [focusName, onNameFocused]);

  useEffect(() => {
    if (isSignedIn && isProfileUnsent()) sendToAccount().then(setStatus);
  }, [isSignedIn]);

  const { displayName, avatarColor } = draft?.version === version ? draft : stored;
  const checked = normalizeDisplayName(displayName);
  const previewName =
    (checked.ok ? checked.value : stored.displayName) || t("account.profile.guest");
  const shownStatus = checked.ok ? status : checked.reason;

  function edit(change: Partial<ProfileLook>) {
    setDraft({ version, displayName, avatarColor, ...change });
    setStatus(null);
  }

  async function save() {
    if (!checked.ok) return;
    // From now on the device shows the account's, which goes when the user leaves it.
    if (isSignedIn) keepOwnProfile(session.user);
    const saved = stored.save({ displayName, avatarColor });
    if (!saved.ok) return setStatus(saved.reason);
    setDraft(null);
    setStatus("saved");
    if (isAccountProfile()) setStatus(await sendToAccount());
  }

  const isGood = shownStatus === "saved" || shownStatus === "savedAccount";
  return (
    <Card testID="account-profile-card" title={t("account.profile.title")}>
      <View style={sheet.preview}>
        <ProfileAvatar
          name={previewName}
          color={avatarColor}
          size="lg"
          testID="profile-preview-avatar"
        />
        <View accessible style={sheet.who}>
          <Text testID="profile-preview-name" style={page.boxTitle}>
            {previewName}
          </Text>
          <Text style={page.note}>{t("account.profile.summaryLabel")}</Text>
        </View>
      </View>
      <Field
        ref={nameField}
        label={t("account.profile.nameLabel")}
        hint={t("account.profile.nameHelp", { max: DISPLAY_NAME_MAX })}
        value={displayName}
        onChangeText={(typed) => edit({ displayName: typed })}
        onSubmitEditing={save}
        placeholder={t("account.profile.guest")}
        // A character can take several places.
        maxLength={3 * DISPLAY_NAME_MAX}
        invalid={!checked.ok}
        testID="profile-name-input"
      />
      <AvatarColors
        name={previewName}
        value={avatarColor}
        onChange={(color) => edit({ avatarColor: color })}
      />
      <View style={sheet.end}>
        <Btn
          kind="primary"
          label={t("account.profile.save")}
          disabled={!checked.ok}
          onPress={save}
          testID="profile-save"
        />
        {shownStatus && (
          <AlertText
            polite
            testID="profile-status"
            style={[isGood ? page.note : page.problem, sheet.status]}
          >
            {t(STATUS_KEY[shownStatus], { max: DISPLAY_NAME_MAX })}
          </AlertText>
        )}
      </View>
      <Text style={[page.note, session.status === "loading" && sheet.awaited]}>
        {session.status !== "loading" &&
          t(isSignedIn ? "account.profile.accountNote" : "account.profile.localNote")}
      </Text>
    </Card>
  );
}

const sheets = themed(() => ({
  preview: { flexDirection: "row", alignItems: "center", gap: 12 },
  who: { flexShrink: 1, gap: 2 },
  end: { flexDirection: "row", alignItems: "center", gap: 12 },
  status: { flex: 1 },
  /** Two lines. */
  awaited: { minHeight: 36 },
}));
