import { StyleSheet, View } from "react-native";
import { useTranslations } from "use-intl";
import { Btn, go, Lucide, useTokens } from "../../ui";
import { Point } from "./Point";

const POINTS = ["loss", "drawdown", "noPromise", "leverage", "advice"] as const;

/** What real trading can cost, and the way to the legal texts. */
export function Risks() {
  const t = useTranslations("help.risk");
  const { loss } = useTokens();
  return (
    <>
      {POINTS.map((id) => (
        <Point key={id} mark={<Lucide name="ShieldAlert" width={14} color={loss} />}>
          {t(id)}
        </Point>
      ))}
      <View style={styles.buttons}>
        <Btn
          kind="primary"
          role="link"
          testID="help-read-risk"
          label={t("readRisk")}
          onPress={() => go("/risk")}
        />
        <Btn kind="outline" role="link" label={t("readTerms")} onPress={() => go("/terms")} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
});
