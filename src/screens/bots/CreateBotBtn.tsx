import { useTranslations } from "use-intl";
import { Btn, go } from "../../ui";

/** Leads to the form for a new bot. */
export function CreateBotBtn({ testID }: { testID: string }) {
  const t = useTranslations("common");
  return (
    <Btn
      kind="primary"
      role="link"
      icon="Plus"
      label={t("createBot")}
      onPress={() => go("/bots/new")}
      testID={testID}
    />
  );
}
