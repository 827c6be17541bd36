/*
 * Works out the labels of a chart that doesn't move and hands the plain ones to `KlineAxes`,
 * without a crosshair. Room is given out by rank: the last close comes first, then the tags that
 * are clear of it, then round prices that are clear of both. The tags and the close are drawn
 * after the axes, and so lie over them.
 */
import { StyleSheet, View } from "react-native";
import { useLocale } from "use-intl";
import type { PriceBar } from "../../market/bars/candle";
import { KLINE_THEME, usePick } from "../../ui";
import { AXIS_LINE, AxisTag, AxisText, TAG_HEIGHT } from "./AxisText";
import type { CandleScale } from "./candleScale";
import { KlineAxes, widestTime } from "./KlineAxes";
import { LABEL_EDGE, LABEL_GAP, TAG_ROOM } from "./klinePicture";
import { priceMarks } from "./priceScale";
import { createTimeLabels, timeMarks } from "./timeMarks";

interface CandleAxesProps {
  bars: readonly PriceBar[];
  /**
   * Has to be the scale that the bars are drawn with, or the labels won't match them. Its `width`
   * is that of the bars, not of the picture: at 656, coloured prices start at 662 and the box of
   * the close at 656.
   */
  scale: CandleScale;
  height: number;
  digits: number;
  /** Prices to label in a colour of their own; other labels give way to them. */
  tags: readonly { price: number; color: string }[];
}

/** Round prices at the right of a still chart, its last close among them, and times below. */
export function CandleAxes({ bars, scale, height, digits, tags }: CandleAxesProps) {
  const theme = usePick()(KLINE_THEME.dark, KLINE_THEME.light);
  const timeLabel = createTimeLabels(useLocale());
  const { width, xOf, yOf } = scale;
  const close = bars.at(-1)?.close ?? 0;
  // Compares distances on the screen, not prices, so the same two prices can be apart on a high
  // chart and too close on a low one. With no others to compare, a price counts as apart.
  const isApart = (price: number, others: readonly number[]) =>
    others.every((other) => Math.abs(yOf(price) - yOf(other)) >= TAG_ROOM);
  const shownTags = tags.filter(({ price }) => isApart(price, [close]));
  // Built from the shown tags, so that a tag which gave way to the close doesn't push out a round
  // price as well.
  const taken = [close, ...shownTags.map(({ price }) => price)];

  const prices = priceMarks(scale, LABEL_EDGE, height - LABEL_EDGE, LABEL_GAP, digits)
    .filter((price) => isApart(price, taken))
    .map((price) => ({ text: price.toFixed(digits), y: yOf(price) }));
  // The second argument is the room of one bar: 600 pixels for 120 bars make 5 each. Marks carry
  // an index into `bars`, from which the time and the place that `KlineAxes` needs are added.
  const times = timeMarks(bars, width / bars.length, widestTime(timeLabel)).map((mark) => ({
    ...mark,
    time: bars[mark.index]?.time ?? 0,
    x: xOf(mark.index),
  }));
  return (
    <View aria-hidden pointerEvents="none" style={StyleSheet.absoluteFill}>
      <KlineAxes
        picture={{ prices, times }}
        pane={{ width, height }}
        theme={theme}
        timeLabel={timeLabel}
        crosshair={null}
      />
      {shownTags.map(({ price, color }) => (
        <AxisText key={price} color={color} x={width + 6} y={yOf(price) - AXIS_LINE / 2}>
          {price.toFixed(digits)}
        </AxisText>
      ))}
      <AxisTag
        color={theme.bg}
        fill={theme.axisText}
        edge={theme.bg}
        x={width}
        y={yOf(close) - TAG_HEIGHT / 2}
      >
        {close.toFixed(digits)}
      </AxisTag>
    </View>
  );
}
