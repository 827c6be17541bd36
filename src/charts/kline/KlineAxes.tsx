import { StyleSheet, Text, View } from "react-native";
import type { Candle } from "../../market/candle";
import { figures, text } from "../../ui";
import type { KlineColors } from "../../ui/klineTheme";
import type { KlinePicture, Pane } from "./klinePicture";

interface KlineAxesProps {
  picture: KlinePicture;
  pane: Pane;
  theme: KlineColors;
  bars: readonly Candle[];
  /** Writes the label of a time with a weight. */
  timeLabel(time: number, weight: number): string;
}

/** Prices at the right, times below, and the highest and the lowest price where they were paid. */
export function KlineAxes({ picture, pane, theme, bars, timeLabel }: KlineAxesProps) {
  const { prices, times, highest, lowest } = picture;
  const axisText = { color: theme.axisText };
  return (
    <View pointerEvents="none" style={[styles.pane, { width: pane.width }]}>
      {prices.map((price) => (
        <Text
          key={price.text}
          allowFontScaling={false}
          style={[
            styles.price,
            axisText,
            { left: pane.width, transform: [{ translateY: price.y - LINE / 2 }] },
          ]}
        >
          {price.text}
        </Text>
      ))}
      <View style={[styles.times, { top: pane.height, width: pane.width }]}>
        {times.map(({ mark, x }) => (
          <Text
            key={mark.index}
            allowFontScaling={false}
            numberOfLines={1}
            style={[
              styles.time,
              axisText,
              { transform: [{ translateX: Math.min(Math.max(x, 24), pane.width - 24) - 40 }] },
            ]}
          >
            {timeLabel(bars[mark.index]?.time ?? 0, mark.weight)}
          </Text>
        ))}
      </View>
      {[highest, lowest].map(({ x, y, text: price }, i) => {
        const isLeft = x < pane.width / 2;
        return (
          <View
            key={i === 0 ? "highest" : "lowest"}
            style={[
              styles.extreme,
              isLeft ? { left: x } : { right: pane.width - x, flexDirection: "row-reverse" },
              { top: y - 6 },
            ]}
          >
            <View style={[styles.leader, { backgroundColor: theme.markerText }]} />
            <Text
              allowFontScaling={false}
              style={[styles.extremeText, { color: theme.markerText }]}
            >
              {price}
            </Text>
          </View>
        );
      })}
    </View>
  );
}

const LINE = 14;

const styles = StyleSheet.create({
  pane: { position: "absolute", top: 0, bottom: 0, left: 0 },
  price: {
    ...text(10),
    ...figures,
    position: "absolute",
    top: 0,
    paddingLeft: 6,
    lineHeight: LINE,
    includeFontPadding: false,
  },
  times: { position: "absolute", left: 0, height: 22, overflow: "hidden" },
  time: {
    ...text(10),
    ...figures,
    position: "absolute",
    top: 5,
    width: 80,
    lineHeight: LINE,
    textAlign: "center",
    includeFontPadding: false,
  },
  extreme: { position: "absolute", flexDirection: "row", alignItems: "center", gap: 3 },
  leader: { width: 14, height: 1 },
  extremeText: { ...text(10), ...figures, lineHeight: 12, includeFontPadding: false },
});
