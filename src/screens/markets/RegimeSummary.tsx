import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { useDataValue } from "../../data/useData";
import { dayTexts } from "../../market/dayTexts";
import type { RegimeView } from "../../market/useLiveRegimes";
import { figures, pageSheets, themed, useSheet } from "../../ui";
import { regimeLabel } from "./regimeLabel";

interface RegimeSummaryProps {
  symbol: string;
  view: RegimeView;
}

/** The market in one line: its kind and the day's lowest and highest price. */
export function RegimeSummary({ symbol, view }: RegimeSummaryProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const range = useDataValue((data) => {
    const { low, high } = dayTexts(data.getQuote(symbol));
    return `${low} – ${high}`;
  });
  return (
    <View style={sheet.section}>
      <Text testID="market-summary-sentence" style={[page.note, figures]}>
        {regimeLabel(view, t)} · {range}
      </Text>
      <Text testID="market-risk-note" style={page.note}>
        {t("markets.regimeDisclaimer")}
      </Text>
    </View>
  );
}

const sheets = themed((c) => ({
  section: { gap: 4, paddingTop: 12, borderTopWidth: 1, borderColor: c.borderSubtle },
}));
