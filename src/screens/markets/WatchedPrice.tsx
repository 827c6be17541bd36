import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { useDataValue } from "../../data/useData";
import { useQuoteMissing } from "../../data/useQuoteMissing";
import { useStaleLabel } from "../../shell/useStaleLabel";
import { figures, text, themed, useSheet } from "../../ui";

export function WatchedPrice({ symbol }: { symbol: string }) {
  const t = useTranslations("orderbook");
  const sheet = useSheet(sheets);
  const quote = useDataValue((data) => data.getQuote(symbol));
  const isMissing = useQuoteMissing(symbol);
  const staleLabel = useStaleLabel();
  if (isMissing) {
    return (
      <Text testID={`market-row-missing-${symbol}`} style={sheet.missing}>
        {t("unavailable")}
      </Text>
    );
  }
  if (!quote) return <View style={sheet.placeholder} />;
  return (
    <>
      <Text style={sheet.price}>{quote.formattedPrice}</Text>
      {quote.stale && (
        <Text testID={`market-row-stale-${symbol}`} style={sheet.stale}>
          {staleLabel}
        </Text>
      )}
    </>
  );
}

const sheets = themed((c) => ({
  // Wide enough for any price, so that a new digit doesn't push the columns about.
  price: { ...text(10, c.textPrimary), ...figures, minWidth: 52, textAlign: "right" },
  // On two lines, so that the column stays as narrow as prices are.
  missing: { ...text(10, c.textSecondary), maxWidth: 64, textAlign: "right" },
  placeholder: { width: 48, height: 12, borderRadius: 4, backgroundColor: c.bgElevated },
  stale: { ...text(10, c.textSecondary, "500"), textAlign: "right" },
}));
