import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { type DepthView, useDepthSnapshot } from "../../market/useDepthSnapshot";
import { alpha, Figure, LabelValue, pageSheets, text, themed, useSheet, useTokens } from "../../ui";
import { utcClock } from "../../ui/format";
import { PanelHead } from "./PanelHead";

/** The best prices to buy and to sell at, and how fresh they are. */
export function MarketDepthPanel({ symbol }: { symbol: string }) {
  const t = useTranslations("orderbook");
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const { gain, loss } = useTokens();
  const { quote, status, receiptDate, formatPrice } = useDepthSnapshot(symbol);
  const received = receiptDate ? `${utcClock(receiptDate.getTime() / 1000, true)} UTC` : "—";
  return (
    <View testID="market-depth-panel" style={page.panel}>
      <PanelHead icon="Layers" title={t("title")} note={symbol}>
        <DepthStatus status={status} />
      </PanelHead>
      <View style={sheet.body}>
        <View style={sheet.prices}>
          <Figure
            {...side(gain)}
            label={t("bestBid")}
            value={formatPrice(quote?.bid)}
            testID="market-best-bid"
          />
          <Figure
            {...side(loss)}
            label={t("bestAsk")}
            value={formatPrice(quote?.ask)}
            testID="market-best-ask"
          />
        </View>
        <LabelValue
          label={t("spread")}
          value={formatPrice(quote?.spread)}
          testID="market-depth-spread"
        />
        <LabelValue ruled label={t("lastReceipt")} value={received} testID="market-depth-receipt" />
        <Text testID="market-depth-unavailable" style={page.smallPrint}>
          {t("description")}
        </Text>
      </View>
    </View>
  );
}

function DepthStatus({ status }: Pick<DepthView, "status">) {
  const t = useTranslations("orderbook");
  const sheet = useSheet(sheets);
  const { gain, brandHover, textMuted } = useTokens();
  const tone = { live: gain, stale: brandHover, loading: textMuted, unavailable: textMuted }[
    status
  ];
  return (
    <View testID="market-depth-status" style={sheet.status}>
      <View style={[sheet.dot, { backgroundColor: tone }]} />
      <Text style={[sheet.statusText, { color: tone }]}>{t(status)}</Text>
    </View>
  );
}

/** The look of one side of the book: as wide as its price, so that none is broken. */
const side = (tone: string) => ({
  boxed: true,
  size: 20,
  tone,
  style: {
    flexBasis: "auto",
    flexShrink: 0,
    borderWidth: 1,
    borderColor: alpha(tone, 0.2),
    backgroundColor: alpha(tone, 0.04),
  } as const,
});

const sheets = themed(() => ({
  status: { flexDirection: "row", alignItems: "center", gap: 6 },
  dot: { width: 6, height: 6, borderRadius: 3 },
  statusText: text(10, undefined, "500"),
  body: { gap: 10, padding: 16 },
  prices: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
}));
