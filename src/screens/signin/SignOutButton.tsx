import { useTranslations } from "use-intl";
import { useAuthSheet } from "../../accounts/forms/useAuthSheet";
import { useSignOut } from "../../accounts/useSignOut";
import { AlertText, Btn } from "../../ui";

export function SignOutButton({ testID }: { testID: string }) {
  const t = useTranslations();
  const sheet = useAuthSheet();
  const { state, signOut } = useSignOut();
  return (
    <>
      {state === "failed" && (
        <AlertText testID={`${testID}-error`} style={sheet.problem}>
          {t("account.signin.signOutFailed")}
        </AlertText>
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
