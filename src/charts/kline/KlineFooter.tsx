/*
 * Shows a line of text for the bar being read out and another for the range in view. Both follow
 * the `state` that `KlineChart` fills from the drawing, read through hooks with the key of the
 * series.
 */
import { Text, View } from "react-native";
import type { Candle } from "../../market/bars/candle";
import { figures, text, themed, useSheet } from "../../ui";
import { formatBrokerCandleTime } from "./formatBrokerCandleTime";
import { type KlineState, useShownBar, useVisibleBars } from "./klineState";
import type { KlineLabels } from "./useKlineLabels";

interface KlineFooterProps {
  state: KlineState;
  seriesKey: string;
  bars: readonly Candle[];
  /**
   * Passed apart from `bars` because `KlineChart` gives the number of received candles here when
   * it doesn't accept the series.
   */
  total: number;
  locale: string;
  labels: KlineLabels;
}

/** The time of the bar that is read out, and which of the bars are in view. */
export function KlineFooter({ state, seriesKey, bars, total, locale, labels }: KlineFooterProps) {
  const sheet = useSheet(sheets);
  // Undefined when the index meets no bar, as in an empty list; a dash then takes the place of the
  // time.
  const bar = bars[useShownBar(state, seriesKey, bars.length)];
  const { from, to } = useVisibleBars(state, seriesKey);
  // `from` counts from 0 and `to` is the index after the last visible bar, so 380 and 500 read as
  // 381–500. An empty range reads as 0.
  const range = to > from ? `${from + 1}–${to}` : "0";
  return (
    <View style={sheet.footer}>
      <Text testID="market-candle-clock" style={sheet.text}>
        {bar ? `${formatBrokerCandleTime(bar.time, locale)} ${labels.timeZone}` : "—"}
      </Text>
      <Text style={sheet.text}>
        {labels.visible} {range} / {total}
      </Text>
    </View>
  );
}

const sheets = themed((c) => ({
  footer: {
    flexDirection: "row",
    flexWrap: "wrap",
    justifyContent: "space-between",
    columnGap: 12,
    marginTop: 6,
  },
  text: { ...text(11, c.textSecondary), ...figures },
}));
