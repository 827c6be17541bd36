import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { marketHref, strategyHref } from "../../bots/pageLinks";
import { useDataValue } from "../../data/useData";
import { useQuoteMissing } from "../../data/useQuoteMissing";
import { TICKER_SYMBOLS, type TickerSymbol, tickerRow } from "../../shell/tickerRow";
import { useStaleLabel } from "../../shell/useStaleLabel";
import {
  figures,
  GoldDisc,
  go,
  Pairs,
  Tappable,
  text,
  themed,
  useColors,
  useProto,
  useSheet,
} from "../../ui";
import { HomeCard } from "./HomeCard";
import { MoreLink } from "./MoreLink";
import { ToneTag } from "./ToneTag";

const SYMBOL_GLYPHS: Record<TickerSymbol, string> = {
  XAUUSD: "◈",
  EURUSD: "🇪🇺",
  GBPUSD: "🇬🇧",
  USDJPY: "🇯🇵",
  USOIL: "◕",
};

/** A few markets at a glance, and the search for all of them. */
export function QuickMarkets() {
  const t = useTranslations("homeV2.quick");
  const { openSearch } = useProto();
  return (
    <HomeCard testID="hv2-quick" title={t("title")}>
      <Pairs gap={12}>
        {TICKER_SYMBOLS.map((symbol) => (
          <QuickMarket key={symbol} symbol={symbol} />
        ))}
      </Pairs>
      <MoreLink role="button" label={t("viewAll")} onPress={openSearch} />
    </HomeCard>
  );
}

/** Reads its own quote, so that a price redraws nothing else. */
function QuickMarket({ symbol }: { symbol: TickerSymbol }) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  const { green, red } = useColors();
  const quote = useDataValue((data) => data.getQuote(symbol));
  const staleLabel = useStaleLabel();
  const { name, available, stale, price, change, positive } = tickerRow(symbol, quote, t);
  const isMissing = useQuoteMissing(symbol);
  const isGold = symbol === "XAUUSD";
  const canOpen = isGold || available;
  return (
    <Tappable
      testID={`hv2-quick-${symbol}`}
      accessibilityRole={canOpen ? "link" : undefined}
      disabled={!canOpen}
      onPress={() => go(isGold ? strategyHref("grid") : marketHref(symbol))}
      style={sheet.row}
    >
      <View style={sheet.line}>
        <GoldDisc plain={!isGold}>
          <Text allowFontScaling={false} style={isGold ? sheet.goldGlyph : sheet.glyph}>
            {SYMBOL_GLYPHS[symbol]}
          </Text>
        </GoldDisc>
        <View style={sheet.names}>
          <View style={sheet.symbolLine}>
            <Text style={sheet.symbol}>{symbol}</Text>
            {stale && (
              <Text testID={`hv2-quick-stale-${symbol}`} style={sheet.stale}>
                {staleLabel}
              </Text>
            )}
          </View>
          <Text numberOfLines={1} style={sheet.small}>
            {isMissing ? t("homeV2.unavailable") : name}
          </Text>
        </View>
      </View>
      <View style={[sheet.line, sheet.figures]}>
        {isMissing ? (
          <ToneTag tone="">{t("homeV2.unavailable")}</ToneTag>
        ) : (
          <>
            <Text testID={`hv2-quick-price-${symbol}`} style={sheet.price}>
              {price}
            </Text>
            <Text style={[sheet.change, available && { color: positive ? green : red }]}>
              {change}
            </Text>
          </>
        )}
      </View>
    </Tappable>
  );
}

const sheets = themed((c) => ({
  row: { gap: 6, paddingVertical: 8, borderBottomWidth: 1, borderBottomColor: c.rowLine },
  line: { flexDirection: "row", alignItems: "center", gap: 9 },
  glyph: text(16, c.ink),
  goldGlyph: text(12, "#ffffff"),
  names: { flex: 1, minWidth: 0, gap: 2 },
  symbolLine: { flexDirection: "row", alignItems: "center", justifyContent: "space-between" },
  symbol: text(11, c.ink, "600"),
  small: text(10, c.textSecondary),
  // No higher than the symbol, in Chinese neither: it comes and goes.
  stale: { ...text(10, c.textSecondary), lineHeight: 13 },
  figures: { justifyContent: "flex-end", minHeight: 21 },
  price: { ...text(14, c.ink), ...figures },
  change: { ...text(10, c.textSecondary), ...figures },
}));
