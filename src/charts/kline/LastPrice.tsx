import { StyleSheet, View } from "react-native";
import { Line, Svg } from "react-native-svg";
import type { Candle } from "../../market/candle";
import type { KlineColors } from "../../ui/klineTheme";
import { AxisTag } from "./AxisTag";
import type { KlinePicture, Pane } from "./klinePicture";

interface LastPriceProps {
  /** The newest one. */
  bar: Candle | undefined;
  /** The bar still moves with the price. */
  forming: boolean;
  digits: number;
  picture: KlinePicture;
  pane: Pane;
  theme: KlineColors;
}

/** A dashed line at the newest price with a tag on the axis; at the edge while it is out of view. */
export function LastPrice({ bar, forming, digits, picture, pane, theme }: LastPriceProps) {
  if (!bar) return null;
  const y = Math.min(Math.max(picture.scale.yOf(bar.close), 8), pane.height - 8);
  const color = bar.close >= bar.open ? theme.up : theme.down;
  return (
    <View pointerEvents="none" style={[styles.row, { transform: [{ translateY: y - 8 }] }]}>
      <Svg width={pane.width} height={1} style={styles.line}>
        <Line x2={pane.width} stroke={theme.lastLine} strokeWidth={2} strokeDasharray="3 3" />
      </Svg>
      <AxisTag
        color={forming ? "#ffffff" : theme.tagText}
        fill={forming ? color : theme.tagBg}
        style={{ left: pane.width + 2 }}
      >
        {bar.close.toFixed(digits)}
      </AxisTag>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { position: "absolute", top: 0, left: 0, right: 0, height: 16 },
  line: { position: "absolute", top: 8, left: 0 },
});
