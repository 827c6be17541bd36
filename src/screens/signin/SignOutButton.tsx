import { useTranslations } from "use-intl";
import { useSignOut } from "../../accounts/useSignOut";
import { AlertText, Btn, pageSheets, useSheet } from "../../ui";

export function SignOutButton({ testID }: { testID: string }) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const { state, signOut } = useSignOut();
  return (
    <>
      {state === "failed" && (
        <AlertText testID={`${testID}-error`} style={page.problem}>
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
