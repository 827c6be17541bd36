import type { ComponentProps } from "react";
import { View } from "react-native";
import { useAuthSession } from "../../../accounts/authSession";
import { BrowserDataCard } from "../../../accounts/move/BrowserDataCard";
import { DeleteAccountCard } from "./DeleteAccountCard";
import { LocalDataCard } from "./LocalDataCard";
import { PreferencesCard } from "./PreferencesCard";
import { ProfileCard } from "./ProfileCard";
import { SignInCard } from "./SignInCard";
import { SecurityCard } from "./security/SecurityCard";
import { useSecurity } from "./security/useSecurity";

interface AccountSettingsProps
  extends ComponentProps<typeof ProfileCard>,
    ComponentProps<typeof SignInCard> {}

export function AccountSettings({
  focusName,
  onNameFocused,
  owner,
  onShowOwnerCard,
}: AccountSettingsProps) {
  const session = useAuthSession();
  return (
    <View testID="account-settings" style={{ gap: 16 }}>
      <ProfileCard focusName={focusName} onNameFocused={onNameFocused} />
      <PreferencesCard />
      <SignInCard owner={owner} onShowOwnerCard={onShowOwnerCard} />
      {session.status === "signedIn" && <SignedInSecurity email={session.user.email} />}
      <LocalDataCard />
    </View>
  );
}

function SignedInSecurity({ email }: { email: string }) {
  const security = useSecurity();
  return (
    <>
      <BrowserDataCard />
      <SecurityCard email={email} {...security} />
      <DeleteAccountCard {...security} />
    </>
  );
}
