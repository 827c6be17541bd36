import { StyleSheet, View } from "react-native";
import { useLocale } from "use-intl";
import type { Candle } from "../../market/candle";
import type { KlineColors } from "../../ui";
import { AxisTag, axisTextWidth, TAG_HEIGHT } from "./AxisText";
import { formatBrokerCandleTime } from "./formatBrokerCandleTime";
import type { KlinePicture, Pane } from "./klinePicture";

interface CrosshairProps {
  bars: readonly Candle[];
  /** The bar that the upright line stands on; the other one follows the finger. */
  index: number;
  fingerY: number;
  digits: number;
  picture: KlinePicture;
  pane: Pane;
  theme: KlineColors;
}

export function Crosshair({ bars, index, fingerY, digits, picture, pane, theme }: CrosshairProps) {
  const locale = useLocale();
  const x = picture.xOf(index);
  const y = Math.min(Math.max(fingerY, 0), pane.height);
  const line = { backgroundColor: theme.cross };
  const tag = { color: theme.tagText, fill: theme.tagBg, edge: theme.bg };
  const time = formatBrokerCandleTime(bars[index]?.time ?? 0, locale);
  const timeWidth = axisTextWidth(time) + 14;
  const timeLeft = Math.min(Math.max(x - timeWidth / 2, 0), pane.width - timeWidth);
  return (
    <View pointerEvents="none" style={StyleSheet.absoluteFill}>
      <View style={[styles.line, line, { left: x - 0.5, width: 1, height: pane.height }]} />
      <View style={[styles.line, line, { top: y - 0.5, width: pane.width, height: 1 }]} />
      <AxisTag {...tag} x={pane.width} y={y - TAG_HEIGHT / 2}>
        {picture.scale.priceAt(y).toFixed(digits)}
      </AxisTag>
      <AxisTag {...tag} x={timeLeft} y={pane.height + 2} style={{ width: timeWidth }}>
        {time}
      </AxisTag>
    </View>
  );
}

const styles = StyleSheet.create({ line: { position: "absolute" } });
