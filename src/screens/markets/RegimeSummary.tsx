import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { useDataValue } from "../../data/useData";
import { dayTexts } from "../../market/dayTexts";
import type { SymbolRegimeState } from "../../market/regime/useSymbolRegime";
import { figures, pageSheets, useSheet } from "../../ui";
import { regimeLabel } from "./regimeLabel";

interface RegimeSummaryProps {
  symbol: string;
  regime: SymbolRegimeState;
}

/** The market in one line: its kind and the day's lowest and highest price. */
export function RegimeSummary({ symbol, regime }: RegimeSummaryProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const range = useDataValue((data) => {
    const { low, high } = dayTexts(data.getQuote(symbol));
    return `${low} – ${high}`;
  });
  return (
    <View style={styles.section}>
      <Text testID="market-summary-sentence" style={[page.note, figures]}>
        {regimeLabel(regime, t)} · {range}
      </Text>
      <Text testID="market-risk-note" style={page.note}>
        {t("markets.regimeDisclaimer")}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({ section: { gap: 4 } });
