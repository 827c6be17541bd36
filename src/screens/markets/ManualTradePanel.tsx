import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { useTradeStatus } from "../../accounts/tradeStatus";
import { Btn, go, pageSheets, useSheet } from "../../ui";
import { PanelHead } from "./PanelHead";

/** Where orders would be placed by hand: it leads to the account that they need. */
export function ManualTradePanel({ symbol }: { symbol: string }) {
  const t = useTranslations("trade");
  const page = useSheet(pageSheets);
  if (!useTradeStatus().enabled) return null;
  return (
    <View testID="manual-trade-panel" style={page.panel}>
      <PanelHead title={t("title")} note={symbol} noteTestID="trade-symbol" />
      <View testID="trade-signin" style={styles.body}>
        <Text style={page.note}>{t("signInBody")}</Text>
        <Btn
          role="link"
          label={t("signInCta")}
          onPress={() => go("/account")}
          testID="trade-signin-link"
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({ body: { gap: 12, padding: 16 } });
