import { StyleSheet, View } from "react-native";
import type { KlineColors } from "../../ui";
import { TickMarkWeight } from "../axis/timeWeights";
import { AxisText, axisTextWidth } from "./AxisText";
import { type CrosshairPlace, timeTag } from "./Crosshair";
import { type KlinePicture, type Pane, TAG_ROOM } from "./klinePicture";
import type { TimeLabel } from "./timeMarks";

/** The room of the times below the bars. */
export const TIME_AXIS = 22;

/** Written with as many letters as a label can have. */
const DECEMBER_30 = Date.UTC(2026, 11, 30) / 1000;

/** The room that each time needs. */
export const widestTime = (timeLabel: TimeLabel) =>
  axisTextWidth(timeLabel(DECEMBER_30, TickMarkWeight.Day));

interface KlineAxesProps {
  picture: Pick<KlinePicture, "prices" | "times">;
  pane: Pick<Pane, "width" | "height">;
  theme: KlineColors;
  timeLabel: TimeLabel;
  crosshair: CrosshairPlace | null;
}

/** Prices at the right and times below. What a tag of the crosshair would half cover is left out. */
export function KlineAxes({ picture, pane, theme, timeLabel, crosshair }: KlineAxesProps) {
  const { prices, times } = picture;
  const tag = crosshair && timeTag(crosshair, pane);
  return (
    <View style={styles.axes}>
      {prices.map(({ text, y }) => {
        if (crosshair && Math.abs(y - crosshair.y) < TAG_ROOM) return null;
        return (
          <AxisText key={text} color={theme.axisText} x={pane.width + 6} y={y - 7}>
            {text}
          </AxisText>
        );
      })}
      {times.map(({ index, time, weight, x }) => {
        const text = timeLabel(time, weight);
        const half = axisTextWidth(text) / 2;
        const isCovered = tag && x + half > tag.left && x - half < tag.left + tag.width;
        // Half a time reads like another one.
        if (x < half || isCovered) return null;
        return (
          <AxisText
            key={index}
            color={theme.axisText}
            x={x - TIME_WIDTH / 2}
            y={pane.height + 5}
            style={styles.time}
          >
            {text}
          </AxisText>
        );
      })}
    </View>
  );
}

const TIME_WIDTH = 72;

const styles = StyleSheet.create({
  axes: { ...StyleSheet.absoluteFill, overflow: "hidden" },
  time: { width: TIME_WIDTH, textAlign: "center" },
});
