import { Text, View } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { marketHref } from "../../bots/pageLinks";
import { isCanonicalSymbol } from "../../market/symbols";
import {
  figures,
  go,
  pageSheets,
  Tag,
  Tappable,
  text,
  themed,
  useSheet,
  useTokens,
} from "../../ui";
import { formatOrDash } from "../../ui/format";
import type { PredictBasketItem } from "./predictBatch";
import { SymbolBadge } from "./SymbolBadge";

const SIDES = {
  long: { icon: "📈", title: "longPkg", tone: "gain" },
  short: { icon: "📉", title: "shortPkg", tone: "loss" },
} as const;

type Side = keyof typeof SIDES;

/** The markets that an outcome could lift or press down; nothing where there are none. */
export function Basket({ side, items }: { side: Side; items: PredictBasketItem[] }) {
  const t = useTranslations("predict");
  const sheet = useSheet(sheets);
  const tokens = useTokens();
  const { icon, title, tone } = SIDES[side];
  if (items.length === 0) return null;
  return (
    <View testID={`predict-basket-${side}`} style={sheet.basket}>
      <View style={sheet.head}>
        <Text style={[sheet.title, { color: tokens[tone] }]}>{`${icon} ${t(title)}`}</Text>
        <Tag tone={tokens.brandPrimary}>{t("count", { n: items.length })}</Tag>
      </View>
      {items.map((item) => (
        <Item key={item.symbol} side={side} item={item} />
      ))}
    </View>
  );
}

function Item({ side, item }: { side: Side; item: PredictBasketItem }) {
  const { symbol, weightPct, reason } = item;
  const t = useTranslations("predict");
  const locale = useLocale();
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const tokens = useTokens();
  // The site may know markets that the app doesn't.
  const canOpen = isCanonicalSymbol(symbol);
  return (
    <Tappable
      testID="predict-basket-item"
      accessibilityRole={canOpen ? "link" : undefined}
      disabled={!canOpen}
      onPress={() => go(marketHref(symbol))}
      style={sheet.item}
    >
      <SymbolBadge code={symbol} />
      <View style={sheet.texts}>
        <View style={sheet.names}>
          <Text style={sheet.symbol}>{symbol}</Text>
          <Tag tone={tokens[SIDES[side].tone]}>{t(side)}</Tag>
        </View>
        {reason[locale] !== "" && <Text style={page.smallPrint}>{reason[locale]}</Text>}
      </View>
      <View style={sheet.end}>
        <Text style={sheet.weight}>
          {formatOrDash(weightPct, (weight) => `${Math.round(weight)}%`)}
        </Text>
        {canOpen && <Text style={sheet.open}>{`${t("trade")} ›`}</Text>}
      </View>
    </Tappable>
  );
}

const sheets = themed((c) => ({
  basket: { gap: 6 },
  head: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    justifyContent: "space-between",
    gap: 8,
  },
  title: text(14, undefined, "600"),
  item: {
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    paddingVertical: 10,
    paddingHorizontal: 12,
    borderRadius: 12,
    backgroundColor: c.bgElevated,
  },
  texts: { flex: 1, gap: 3 },
  names: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 6 },
  symbol: text(14, c.textPrimary, "700"),
  end: { alignItems: "flex-end", gap: 4 },
  weight: { ...text(12, c.textPrimary, "600"), ...figures },
  open: text(11, c.brandPrimary),
}));
