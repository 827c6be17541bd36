import { StyleSheet, View } from "react-native";
import type { KlineColors } from "../../ui/klineTheme";
import { AxisTag } from "./AxisTag";
import type { Pane } from "./klinePicture";

interface CrosshairProps {
  /** The middle of the bar under the finger, and the finger's height. */
  x: number;
  y: number;
  price: string;
  time: string;
  pane: Pane;
  theme: KlineColors;
}

export function Crosshair({ x, y, price, time, pane, theme }: CrosshairProps) {
  const line = { backgroundColor: theme.cross };
  const tag = { color: theme.tagText, fill: theme.tagBg };
  const timeAt = Math.min(Math.max(x, TIME_WIDTH / 2), pane.width - TIME_WIDTH / 2);
  return (
    <View pointerEvents="none" style={StyleSheet.absoluteFill}>
      <View style={[styles.line, line, { left: x - 0.5, width: 1, height: pane.height }]} />
      <View style={[styles.line, line, { top: y - 0.5, width: pane.width, height: 1 }]} />
      <AxisTag {...tag} style={{ left: pane.width + 2, top: y - 8 }}>
        {price}
      </AxisTag>
      <AxisTag
        {...tag}
        style={{ left: timeAt - TIME_WIDTH / 2, top: pane.height + 3, width: TIME_WIDTH }}
      >
        {time}
      </AxisTag>
    </View>
  );
}

const TIME_WIDTH = 92;

const styles = StyleSheet.create({ line: { position: "absolute" } });
