import { View } from "react-native";
import { useTranslations } from "use-intl";
import { AlertText, linkTo, TickBox, text, themed, useSheet } from "../../ui";
import type { CreateModel } from "./useCreateModel";

export function Agreement({ model }: { model: CreateModel }) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  const plain = (words: string) => words;
  return (
    <View style={sheet.agreement}>
      <TickBox
        testID="agreement-checkbox"
        label={t.markup("proto.agreementLead", { terms: plain, risk: plain })}
        checked={model.agreed}
        onChange={model.changeAgreed}
      >
        {t.rich("proto.agreementLead", { terms: linkTo("/terms"), risk: linkTo("/risk") })}
      </TickBox>
      {model.agreementError && (
        <AlertText style={sheet.problem}>{t("proto.agreementRequired")}</AlertText>
      )}
    </View>
  );
}

const sheets = themed((c) => ({
  agreement: { gap: 6 },
  problem: { ...text(12, c.loss), lineHeight: 18 },
}));
