import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { DayFigures } from "../../data/DayFigures";
import { MarketStatusChip } from "../../data/MarketStatusChip";
import { useDataValue } from "../../data/useData";
import type { Quote } from "../../market/quote";
import { DataSourceBadge } from "../../shell/DataSourceBadge";
import { Card, changeTone, figures, text, themed, useSheet, useTokens } from "../../ui";
import { formatOrDash } from "../../ui/format";
import { PriceAreaChart } from "./PriceAreaChart";

/** The chosen market: its price, its day and whether it is open. */
export function PriceCard({ symbol }: { symbol: string }) {
  const t = useTranslations("home.hero");
  const sheet = useSheet(sheets);
  const quote = useDataValue((data) => data.getQuote(symbol));
  return (
    <Card>
      <View testID="create-chart-head" style={sheet.head}>
        <View style={sheet.names}>
          <Text style={sheet.symbol}>{symbol}</Text>
          <Text numberOfLines={1} aria-hidden={!quote} style={[sheet.pair, !quote && sheet.unseen]}>
            {quote ? `${quote.baseCurrency} / ${quote.quoteCurrency}` : symbol}
          </Text>
        </View>
        <View testID="create-chart-chips" style={sheet.chips}>
          <MarketStatusChip symbol={symbol} />
          <DataSourceBadge domain="market" symbol={symbol} variant="border" />
        </View>
      </View>
      <View accessible style={sheet.price}>
        <Text style={sheet.label}>{t("realtimePrice")}</Text>
        <View testID="page-price-display">
          {quote ? <LivePrice quote={quote} /> : <AwaitedPrice />}
        </View>
      </View>
      <PriceAreaChart symbol={symbol} height={150} />
      <DayFigures symbol={symbol} />
    </Card>
  );
}

function LivePrice({ quote }: { quote: Quote }) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  const tone = useTokens()[changeTone(quote.change24H)];
  const change = formatOrDash(
    quote.change24H,
    () => `${quote.formattedChange} (${quote.formattedChangePct})`,
  );
  return (
    <>
      <Text style={sheet.value}>{quote.formattedPrice}</Text>
      <View style={sheet.since}>
        <Text style={[sheet.change, { color: tone }]}>{change}</Text>
        {quote.stale && (
          <Text testID="page-price-stale" style={sheet.label}>
            {t("market.stale")}
          </Text>
        )}
      </View>
    </>
  );
}

/** As high as a price with its change, in any font. */
function AwaitedPrice() {
  const sheet = useSheet(sheets);
  return (
    <View aria-hidden style={sheet.awaited}>
      <Text style={sheet.value}> </Text>
      <Text style={sheet.change}> </Text>
    </View>
  );
}

const sheets = themed((c) => ({
  // One below the other: beside the names, longer labels would move the page when they come.
  head: { gap: 6 },
  names: { flexDirection: "row", alignItems: "baseline", gap: 8 },
  symbol: { ...text(18, c.textPrimary, "700"), flexShrink: 0 },
  pair: { ...text(12, c.textSecondary), flexShrink: 1 },
  unseen: { opacity: 0 },
  chips: { flexDirection: "row", flexWrap: "wrap", columnGap: 4, rowGap: 8 },
  price: { gap: 4 },
  label: text(12, c.textSecondary),
  value: { ...text(30, c.textPrimary, "700"), ...figures },
  since: { flexDirection: "row", flexWrap: "wrap", alignItems: "baseline", columnGap: 8 },
  change: { ...text(13, undefined, "500"), ...figures },
  awaited: { width: 128, borderRadius: 6, backgroundColor: c.bgElevated },
}));
