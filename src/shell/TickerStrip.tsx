import { Text, useWindowDimensions, View } from "react-native";
import { useTranslations } from "use-intl";
import { marketHref } from "../bots/pageLinks";
import { useDataValue } from "../data/useData";
import { figures, go, SvgX, Tappable, text, themed, useColors, useSheet } from "../ui";
import { usePickedTickerSymbol } from "./pickedSymbol";
import {
  changeDirection,
  type Direction,
  selectedTickerSymbol,
  TICKER_SYMBOLS,
  type TickerSymbol,
  tickerRow,
} from "./tickerRow";
import { useStaleLabel } from "./useStaleLabel";

/** As many of the five markets as fit on one line. */
export function TickerStrip() {
  const sheet = useSheet(sheets);
  const selected = selectedTickerSymbol(usePickedTickerSymbol());
  // One line of cells, as high as its texts are in the system's font size.
  const { fontScale } = useWindowDimensions();
  const height = sheet.strip.height * Math.max(1, fontScale);
  return (
    <View style={[sheet.strip, { height }]}>
      {TICKER_SYMBOLS.map((symbol) => (
        <TickerCell key={symbol} symbol={symbol} selected={symbol === selected} />
      ))}
    </View>
  );
}

/** Reads its own quote, so that a price redraws nothing else. */
function TickerCell({ symbol, selected }: { symbol: TickerSymbol; selected: boolean }) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  const colors = useColors();
  const quote = useDataValue((data) => data.getQuote(symbol));
  const staleLabel = useStaleLabel();
  const { price, change, stale } = tickerRow(symbol, quote, t);
  const direction = changeDirection(change);
  const color = direction ? { up: colors.green, down: colors.red }[direction] : colors.muted;
  return (
    <Tappable
      testID={`hv2-ticker-${symbol}`}
      accessibilityRole="link"
      aria-selected={selected}
      accessibilityLabel={[symbol, price, change, ...(stale ? [staleLabel] : [])].join(" ")}
      onPress={() => go(marketHref(symbol))}
      style={[sheet.cell, selected && sheet.selected]}
    >
      <Text style={[sheet.symbol, selected && sheet.selectedSymbol]}>{symbol}</Text>
      <Text testID={`hv2-ticker-price-${symbol}`} style={sheet.price}>
        {price}
      </Text>
      <View style={sheet.changeRow}>
        <View testID={`hv2-ticker-change-${symbol}`} style={sheet.change}>
          {direction && (
            <View testID={`hv2-ticker-arrow-${direction}-${symbol}`}>
              <SvgX markup={TRIANGLE[direction]} width={7} height={7} fill={color} />
            </View>
          )}
          <Text style={[sheet.changeText, { color }]}>{change}</Text>
        </View>
        {stale && (
          <Text testID={`hv2-ticker-stale-${symbol}`} style={sheet.stale}>
            {staleLabel}
          </Text>
        )}
      </View>
    </Tappable>
  );
}

const TRIANGLE: Record<Direction, string> = {
  up: '<svg viewBox="0 0 7 7"><path d="M3.5 1 6.7 6H.3Z"/></svg>',
  down: '<svg viewBox="0 0 7 7"><path d="M3.5 6 .3 1h6.4Z"/></svg>',
};

const sheets = themed((c, pick) => ({
  strip: {
    flex: 1,
    flexDirection: "row",
    flexWrap: "wrap",
    columnGap: 10,
    rowGap: 24,
    height: pick(50, 42),
    overflow: "hidden",
  },
  cell: {
    justifyContent: "center",
    height: "100%",
    paddingHorizontal: 6,
    borderRadius: 8,
  },
  selected: { backgroundColor: pick("#171c23", "transparent") },
  symbol: { ...text(11, c.ink, "600"), lineHeight: 14 },
  selectedSymbol: { color: c.gold },
  price: { ...text(11.5, c.ink), ...figures, lineHeight: 14 },
  changeRow: { flexDirection: "row", alignItems: "center", gap: 4 },
  change: { flexDirection: "row", alignItems: "center", gap: 2 },
  changeText: { ...text(10), ...figures, lineHeight: 13 },
  stale: { ...text(10, c.muted), lineHeight: 13 },
}));
