import { StyleSheet, View } from "react-native";
import type { KlineColors } from "../../ui";
import { AxisTag, AxisText, axisTextWidth, TAG_HEIGHT } from "./AxisText";
import type { KlinePicture, Pane } from "./klinePicture";

interface KlineAxesProps {
  picture: KlinePicture;
  pane: Pane;
  theme: KlineColors;
  /** Writes the label of a time with a weight. */
  timeLabel(time: number, weight: number): string;
  /** Behind the newest price. */
  lastFill: string;
}

/** Prices at the right, times below, and the highest and the lowest price where they were paid. */
export function KlineAxes({ picture, pane, theme, timeLabel, lastFill }: KlineAxesProps) {
  const { prices, times, last, highest, lowest } = picture;
  return (
    <View pointerEvents="none" style={styles.axes}>
      {prices.map(({ text, y }) => (
        <AxisText key={text} color={theme.axisText} x={pane.width + 6} y={y - 7}>
          {text}
        </AxisText>
      ))}
      <AxisTag
        color="#ffffff"
        fill={lastFill}
        edge={theme.bg}
        x={pane.width}
        y={last.tagY - TAG_HEIGHT / 2}
      >
        {last.text}
      </AxisTag>
      {times.map(({ index, time, weight, x }) => {
        const text = timeLabel(time, weight);
        // Half a time reads like another one.
        if (x < axisTextWidth(text) / 2) return null;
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
      <Extreme {...highest} pane={pane} color={theme.markerText} />
      <Extreme {...lowest} pane={pane} color={theme.markerText} />
    </View>
  );
}

interface ExtremeProps {
  text: string;
  x: number;
  y: number;
  pane: Pane;
  color: string;
}

/** A price with a short line to its bar, on the side with more room. */
function Extreme({ text, x, y, pane, color }: ExtremeProps) {
  const isLeft = x < pane.width / 2;
  const lineX = isLeft ? x : x - LEADER;
  const textX = isLeft ? x + LEADER + 4 : x - LEADER - 4 - EXTREME_WIDTH;
  return (
    <>
      <View
        style={[
          styles.leader,
          { backgroundColor: color, transform: [{ translateX: lineX }, { translateY: y }] },
        ]}
      />
      <AxisText color={color} x={textX} y={y - 7} style={isLeft ? undefined : styles.before}>
        {text}
      </AxisText>
    </>
  );
}

const TIME_WIDTH = 72;
const LEADER = 14;
const EXTREME_WIDTH = 80;

const styles = StyleSheet.create({
  axes: { ...StyleSheet.absoluteFill, overflow: "hidden" },
  time: { width: TIME_WIDTH, textAlign: "center" },
  before: { width: EXTREME_WIDTH, textAlign: "right" },
  leader: { position: "absolute", top: 0, left: 0, width: LEADER, height: 1 },
});
