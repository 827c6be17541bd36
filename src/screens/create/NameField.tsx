import { useTranslations } from "use-intl";
import { Field } from "../../ui";
import type { CreateModel } from "./useCreateModel";

export function NameField({ model, label }: { model: CreateModel; label: string }) {
  const t = useTranslations();
  return (
    <Field
      label={label}
      placeholder={t("botConfig.botNamePlaceholder")}
      value={model.botName}
      onChangeText={model.setBotName}
      testID="bot-name-input"
    />
  );
}
