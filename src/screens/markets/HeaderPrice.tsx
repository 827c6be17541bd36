import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { useDataValue } from "../../data/useData";
import { useQuoteMissing } from "../../data/useQuoteMissing";
import { dayTexts } from "../../market/dayTexts";
import { useStaleLabel } from "../../shell/useStaleLabel";
import { changeTone, figures, text, themed, useSheet, useTokens } from "../../ui";

/** A symbol's price and how far it has moved in a day. */
export function HeaderPrice({ symbol }: { symbol: string }) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  const tokens = useTokens();
  const quote = useDataValue((data) => data.getQuote(symbol));
  const isMissing = useQuoteMissing(symbol);
  const staleLabel = useStaleLabel();
  const price = quote?.formattedPrice ?? (isMissing ? t("orderbook.unavailable") : "—");
  const { change } = dayTexts(quote);
  const told = [price, quote?.stale && staleLabel, change].filter(Boolean).join(", ");
  return (
    <View accessible accessibilityLabel={`${t("common.price")}: ${told}`} style={sheet.row}>
      <Text testID="market-header-price" style={[sheet.price, !quote && sheet.missing]}>
        {price}
      </Text>
      {quote?.stale && (
        <Text testID="market-header-stale" style={sheet.stale}>
          {staleLabel}
        </Text>
      )}
      <Text
        style={[
          sheet.change,
          { color: tokens[changeTone(quote?.change24H)] },
          isMissing && sheet.missingChange,
        ]}
      >
        {change}
      </Text>
    </View>
  );
}

const sheets = themed((c) => ({
  row: { flexDirection: "row", flexWrap: "wrap", alignItems: "baseline", columnGap: 8 },
  // Room for any usual figure, so that a new digit neither moves the others nor breaks the line.
  price: { ...text(18, c.textPrimary, "600"), ...figures, minWidth: 88, lineHeight: 22 },
  missing: { color: c.textSecondary, fontSize: 13 },
  missingChange: { minWidth: 0 },
  stale: text(11, c.textSecondary, "500"),
  change: { ...text(12), ...figures, minWidth: 98 },
}));
