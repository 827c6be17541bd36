import { StyleSheet, View } from "react-native";
import { useTranslations } from "use-intl";
import { AlertText, Checkbox, linkTo, pageSheets, useSheet } from "../../ui";
import type { CreateModel } from "./useCreateModel";

export function Agreement({ model }: { model: CreateModel }) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const plain = (words: string) => words;
  return (
    <View style={styles.agreement}>
      <Checkbox
        testID="agreement-checkbox"
        label={t.markup("proto.agreementLead", { terms: plain, risk: plain })}
        checked={model.agreed}
        onChange={model.changeAgreed}
      >
        {t.rich("proto.agreementLead", { terms: linkTo("/terms"), risk: linkTo("/risk") })}
      </Checkbox>
      {model.agreementError && (
        <AlertText style={page.problem}>{t("proto.agreementRequired")}</AlertText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ agreement: { gap: 6 } });
