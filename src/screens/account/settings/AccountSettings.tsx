import { View } from "react-native";
import { useAuthSession } from "../../../accounts/authSession";
import { BrowserDataCard } from "../../../accounts/move/BrowserDataCard";
import { DeleteAccountCard } from "./DeleteAccountCard";
import { LocalDataCard } from "./LocalDataCard";
import { PreferencesCard } from "./PreferencesCard";
import { ProfileCard } from "./ProfileCard";
import { SignInCard } from "./SignInCard";
import { SecurityCard } from "./security/SecurityCard";

interface AccountSettingsProps {
  /** The user came to change the name. */
  focusName?: boolean;
  onNameFocused?(): void;
}

export function AccountSettings({ focusName, onNameFocused }: AccountSettingsProps) {
  const session = useAuthSession();
  return (
    <View testID="account-settings" style={{ gap: 16 }}>
      <ProfileCard focusName={focusName} onNameFocused={onNameFocused} />
      <PreferencesCard />
      <SignInCard />
      {session.status === "signedIn" && (
        <>
          <BrowserDataCard />
          <SecurityCard email={session.user.email} />
          <DeleteAccountCard />
        </>
      )}
      <LocalDataCard />
    </View>
  );
}
