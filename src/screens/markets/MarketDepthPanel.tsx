import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { type DepthView, useDepthSnapshot } from "../../market/useDepthSnapshot";
import {
  alpha,
  Figure,
  figures,
  LabelValue,
  Lucide,
  pageSheets,
  text,
  themed,
  useSheet,
  useTokens,
} from "../../ui";
import { PanelHead } from "./PanelHead";

/** The best prices to buy and to sell at, and how fresh they are. */
export function MarketDepthPanel({ symbol }: { symbol: string }) {
  const t = useTranslations("orderbook");
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const { gain, loss, textMuted } = useTokens();
  const { quote, status, receiptDate, formatPrice } = useDepthSnapshot(symbol);
  return (
    <View
      testID="market-depth-panel"
      accessibilityLabel={`${t("title")} · ${symbol}`}
      style={page.panel}
    >
      <PanelHead title={t("title")} icon={<Lucide name="Layers" width={15} color={textMuted} />}>
        <DepthStatus status={status} />
        <Text style={sheet.symbol}>{symbol}</Text>
      </PanelHead>
      <View style={sheet.body}>
        <View style={sheet.prices}>
          <Figure
            boxed
            size={20}
            label={t("bestBid")}
            value={formatPrice(quote?.bid)}
            tone={gain}
            style={sheet.bid}
            testID="market-best-bid"
          />
          <Figure
            boxed
            size={20}
            label={t("bestAsk")}
            value={formatPrice(quote?.ask)}
            tone={loss}
            style={sheet.ask}
            testID="market-best-ask"
          />
        </View>
        <LabelValue
          label={t("spread")}
          value={<Text testID="market-depth-spread">{formatPrice(quote?.spread)}</Text>}
        />
        <LabelValue
          label={t("lastReceipt")}
          value={<Text testID="market-depth-receipt">{utcTime(receiptDate)}</Text>}
        />
        <Text testID="market-depth-unavailable" style={sheet.note}>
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

/** "21:55:00 UTC". */
function utcTime(date: Date | null): string {
  return date ? `${date.toISOString().slice(11, 19)} UTC` : "—";
}

const sheets = themed((c) => {
  const box = (tone: string) => ({
    borderWidth: 1,
    borderColor: alpha(tone, 0.2),
    backgroundColor: alpha(tone, 0.04),
  });
  return {
    symbol: { ...text(11, c.textSecondary, "500"), ...figures },
    status: { flexDirection: "row", alignItems: "center", gap: 6 },
    dot: { width: 6, height: 6, borderRadius: 3 },
    statusText: text(10, undefined, "500"),
    body: { gap: 10, padding: 14 },
    prices: { flexDirection: "row", gap: 8 },
    bid: box(c.gain),
    ask: box(c.loss),
    note: { ...text(11, c.textSecondary), lineHeight: 16 },
  };
});
