import { useTranslations } from "use-intl";
import { Btn, go } from "../../ui";

export function ToAccount() {
  const t = useTranslations();
  return (
    <Btn
      label={t("signin.toAccount")}
      onPress={() => go("/account?tab=settings")}
      testID="signin-to-account"
    />
  );
}
