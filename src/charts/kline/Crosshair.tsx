/*
 * Draws two thin lines through a point of the pane and a tag at the end of each, with the price to
 * the right and the time below. `timeTag` places the time's tag for `Crosshair`, and `KlineAxes`
 * uses the same function to find the labels that the tag would cover, so both agree on its extent.
 */
import { StyleSheet, View } from "react-native";
import type { KlineColors } from "../../ui";
import { AxisTag, axisTextWidth, TAG_HEIGHT } from "./AxisText";
import type { Pane } from "./klinePicture";

/** The lines of a crosshair, and what its tags on the axes say. */
export interface CrosshairPlace {
  /**
   * Measured from the pane's upper left corner, like `y`. Half a line's thickness is taken off
   * when drawing, which centres the line on the point.
   */
  x: number;
  y: number;
  price: string;
  time: string;
}

/** The stretch of the time axis that the crosshair's tag covers. */
export function timeTag(
  { x, time }: CrosshairPlace,
  pane: Pick<Pane, "width">,
): { left: number; width: number } {
  // The padding and border of an `AxisTag` take 12 of the extra 14. The width is an estimate from
  // the characters, so it is known before anything is laid out.
  const width = axisTextWidth(time) + 14;
  // Centred on the line but kept inside the pane. For a tag 60 wide in a pane of 300, an `x` of 10
  // gives 0 instead of -20, and an `x` of 290 gives 240 instead of 260.
  return { left: Math.min(Math.max(x - width / 2, 0), pane.width - width), width };
}

interface CrosshairProps {
  place: CrosshairPlace;
  pane: Pane;
  theme: KlineColors;
}

export function Crosshair({ place, pane, theme }: CrosshairProps) {
  const { x, y, price, time } = place;
  const { left, width } = timeTag(place, pane);
  const line = { backgroundColor: theme.cross };
  const tag = { color: theme.tagText, fill: theme.tagBg, edge: theme.bg };
  return (
    <View style={StyleSheet.absoluteFill}>
      <View style={[styles.line, line, { left: x - 0.5, width: 1, height: pane.height }]} />
      <View style={[styles.line, line, { top: y - 0.5, width: pane.width, height: 1 }]} />
      <AxisTag {...tag} x={pane.width} y={y - TAG_HEIGHT / 2}>
        {price}
      </AxisTag>
      <AxisTag {...tag} x={left} y={pane.height + 2} style={{ width }}>
        {time}
      </AxisTag>
    </View>
  );
}

const styles = StyleSheet.create({ line: { position: "absolute" } });
