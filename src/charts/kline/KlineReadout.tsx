/*
 * Prints the figures of one bar as text: its prices, the change from the bar before, the volume, a
 * tag while it forms and, on request, its averages. The bar's index comes from the shared chart
 * state through useShownBar, and the figures are read from the series at that index. With no bar
 * there, the volume falls back to a dash and the change is left out. A wide chart puts the prices
 * and the rest side by side, a narrow one below each other.
 */
import { Text, View } from "react-native";
import { figures, KLINE_THEME, returnTone, text, themed, useSheet, useTokens } from "../../ui";
import { formatDecimals, formatOrDash, formatSignedPct } from "../../ui/format";
import { BAR_PRICES } from "./describeBar";
import type { KlineSeries } from "./klineSeries";
import { type KlineState, useShownBar } from "./klineState";
import { averagesOf, K_MA_PERIODS } from "./movingAverages";
import type { KlineLabels } from "./useKlineLabels";

interface KlineReadoutProps {
  state: KlineState;
  seriesKey: string;
  series: KlineSeries;
  digits: number;
  locale: string;
  labels: KlineLabels;
  showMa: boolean;
  /** There is room for two groups of figures in a row. */
  isWide: boolean;
}

/** The figures of the bar under the crosshair, else of the newest one. Its height never changes. */
export function KlineReadout(props: KlineReadoutProps) {
  const { state, seriesKey, series, digits, locale, labels, showMa, isWide } = props;
  const sheet = useSheet(sheets);
  const tokens = useTokens();
  const { bars } = series;
  const index = useShownBar(state, seriesKey, bars.length);
  // Below, a period's position in K_MA_PERIODS picks the list, and the bar's index the value in
  // it.
  const averages = averagesOf(bars);

  const bar = bars[index];
  // The first bar has none before it; 0 stands for that missing close, and the test below then
  // leaves the change out instead of dividing by 0.
  const before = bars[index - 1]?.close ?? 0;
  // Only the newest bar can form, so an older one under the crosshair gets no tag.
  const isForming = series.forming && index === bars.length - 1;
  const price = (value: number | null | undefined) =>
    formatOrDash(value, (known) => formatDecimals(known, locale, digits));
  // The close is coloured by its move from the open, the percentage by its move from the close
  // before, so they can differ: after a close of 100, a bar from 104 to 102 is up 2% but fell
  // within itself.
  const toneOf = (change: number) => ({ color: tokens[returnTone(change)] });
  const change = bar && before > 0 ? (bar.close - before) / before : null;
  // A closed bar with a volume of 0 shows that 0; a forming one shows the dash.
  const hasVolume = bar && !(isForming && bar.volume === 0);

  return (
    <View accessible testID="market-candle-ohlc" style={sheet.readout}>
      <View style={isWide ? sheet.row : sheet.rows}>
        <View style={sheet.row}>
          {BAR_PRICES.map((name) => (
            <Text key={name} {...SCALED} style={sheet.label}>
              {labels[name]}{" "}
              <Text style={name === "close" && bar ? toneOf(bar.close - bar.open) : sheet.value}>
                {price(bar?.[name])}
              </Text>
            </Text>
          ))}
        </View>
        <View style={[sheet.row, sheet.endRow]}>
          {change !== null && (
            <Text {...SCALED} style={[sheet.label, toneOf(change)]}>
              {formatSignedPct(Number((change * 100).toFixed(2)))}
            </Text>
          )}
          <Text {...SCALED} style={sheet.label}>
            {labels.volume}{" "}
            <Text style={sheet.value}>
              {hasVolume ? formatDecimals(bar.volume, locale, 0) : "—"}
            </Text>
          </Text>
          {isForming && (
            <Text
              allowFontScaling={false}
              adjustsFontSizeToFit
              testID="market-candle-forming-tag"
              numberOfLines={1}
              style={sheet.forming}
            >
              {labels.forming}
            </Text>
          )}
        </View>
      </View>
      {showMa && (
        <View style={sheet.row}>
          {bar &&
            K_MA_PERIODS.map((period, line) => (
              <Text
                key={period}
                {...SCALED}
                style={[sheet.label, { color: KLINE_THEME.dark.ma[line] }]}
              >
                MA{period} {price(averages[line]?.[index])}
              </Text>
            ))}
        </View>
      )}
    </View>
  );
}

/**
 * Height of a line of text and least height of a row, so the row of averages keeps its place while
 * there is no bar to fill it.
 */
const LINE = 16;

/** No larger than leaves the last line room for the tag, which keeps its size. */
const SCALED = { maxFontSizeMultiplier: 1.5 };

const sheets = themed((c, pick) => ({
  readout: { gap: 2, marginVertical: 8 },
  rows: { gap: 2 },
  row: { flexDirection: "row", flexWrap: "wrap", columnGap: 12, minHeight: LINE },
  // In one line with the tag, which comes and goes with the bar.
  endRow: { flexGrow: 1, flexWrap: "nowrap" },
  label: { ...text(11, c.textSecondary), ...figures, flexShrink: 0, lineHeight: LINE },
  value: { color: c.textPrimary },
  forming: {
    ...text(10, c.brandPrimary, "500"),
    flexShrink: 1,
    marginLeft: "auto",
    paddingHorizontal: 6,
    borderRadius: 4,
    backgroundColor: pick("#2a2112", "#fff4da"),
    lineHeight: LINE,
  },
}));
