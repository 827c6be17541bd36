import { StyleSheet, View } from "react-native";
import type { KlineColors } from "../../ui";
import { AXIS_LINE, AxisTag, AxisText, axisTextWidth, TAG_HEIGHT } from "./AxisText";
import type { CrosshairPlace } from "./Crosshair";
import type { KlinePicture, Pane } from "./klinePicture";

/** Readable on the green and the red of the bars. */
const ON_BARS = "#171717";

interface PriceTagsProps {
  picture: KlinePicture;
  pane: Pane;
  theme: KlineColors;
  /** Of the bar that still forms; none when the newest one is closed. */
  formingColor: string | null;
  crosshair: CrosshairPlace | null;
}

/** The newest price on the axis, and the highest and the lowest one in view at their bars. */
export function PriceTags({ picture, pane, theme, formingColor, crosshair }: PriceTagsProps) {
  const { last, highest, lowest } = picture;
  const isCovered = crosshair !== null && Math.abs(last.tagY - crosshair.y) < TAG_HEIGHT;
  return (
    <View style={styles.tags}>
      {!isCovered && (
        <AxisTag
          color={formingColor ? ON_BARS : theme.bg}
          fill={formingColor ?? theme.axisText}
          edge={theme.bg}
          x={pane.width}
          y={last.tagY - TAG_HEIGHT / 2}
        >
          {last.text}
        </AxisTag>
      )}
      <Extreme {...highest} y={highest.y - AXIS_LINE - 1} pane={pane} theme={theme} />
      <Extreme {...lowest} y={lowest.y + 1} pane={pane} theme={theme} />
    </View>
  );
}

interface ExtremeProps {
  text: string;
  /** The middle of its bar. */
  x: number;
  y: number;
  pane: Pane;
  theme: KlineColors;
}

/** Stands beyond all bars, and in front of the averages. */
function Extreme({ text, x, y, pane, theme }: ExtremeProps) {
  const width = axisTextWidth(text) + 4;
  const left = Math.min(Math.max(x - width / 2, 0), pane.width - width);
  return (
    <AxisText
      color={theme.markerText}
      x={left}
      y={y}
      style={{ ...styles.extreme, width, backgroundColor: theme.bg }}
    >
      {text}
    </AxisText>
  );
}

const styles = StyleSheet.create({
  tags: { ...StyleSheet.absoluteFill, overflow: "hidden" },
  extreme: { textAlign: "center", borderRadius: 3 },
});
