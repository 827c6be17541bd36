import { Text } from "react-native";
import { useTranslations } from "use-intl";
import { useAuthSheet } from "../../accounts/forms/useAuthSheet";
import { useSignOut } from "../../accounts/useSignOut";
import { Btn } from "../../ui";

export function SignOutButton({ testID }: { testID: string }) {
  const t = useTranslations();
  const sheet = useAuthSheet();
  const { state, signOut } = useSignOut();
  return (
    <>
      {state === "failed" && (
        <Text testID={`${testID}-error`} accessibilityRole="alert" style={sheet.problem}>
          {t("account.signin.signOutFailed")}
        </Text>
      )}
      <Btn
        label={t("account.signin.signOut")}
        disabled={state === "busy"}
        onPress={() => signOut()}
        testID={testID}
      />
    </>
  );
}
