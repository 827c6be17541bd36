import type { StyleProp, ViewStyle } from "react-native";
import { useTranslations } from "use-intl";
import { Btn, go } from "../../ui";

/** Leads to the form for a new bot. */
export function CreateBotBtn(look: { testID: string; style?: StyleProp<ViewStyle> }) {
  const t = useTranslations("common");
  return (
    <Btn
      kind="primary"
      role="link"
      icon="Plus"
      label={t("createBot")}
      onPress={() => go("/bots/new")}
      {...look}
    />
  );
}
