import { useWindowDimensions } from "react-native";
import { useLocale } from "use-intl";
import type { Candle } from "../../market/candle";
import type { KlineColors } from "../../ui";
import { Crosshair } from "./Crosshair";
import { KlineAxes } from "./KlineAxes";
import { KlineDrawing } from "./KlineDrawing";
import { klinePicture } from "./klinePicture";
import { averagesOf } from "./movingAverages";
import { createTimeLabels, timeMarks } from "./timeMarks";
import { slotOf, type TimeWindow } from "./timeWindow";

interface KlineSceneProps {
  bars: readonly Candle[];
  digits: number;
  forming: boolean;
  showMa: boolean;
  window: TimeWindow;
  /** Of the area that the bars are drawn in. */
  width: number;
  height: number;
  theme: KlineColors;
  /** The bar under the crosshair. */
  inspected: number | null;
  fingerY: number;
}

/** Everything that a chart shows of one window. */
export function KlineScene(props: KlineSceneProps) {
  const { bars, digits, forming, showMa, window, width, height, theme, inspected, fingerY } = props;
  const locale = useLocale();
  const pixelRatio = useWindowDimensions().scale;

  const timeLabel = createTimeLabels(locale);
  const pane = { width, height, pixelRatio };
  const averages = showMa ? averagesOf(bars) : [];
  const marks = timeMarks(bars, slotOf(window, width));
  const picture = klinePicture({ bars, averages, digits }, window, pane, marks);
  const last = bars.at(-1);
  const isRising = last !== undefined && last.close >= last.open;
  const lastFill = forming ? (isRising ? theme.up : theme.down) : theme.lastLine;
  const shown = { picture, pane, theme };

  return (
    <>
      <KlineDrawing {...shown} />
      <KlineAxes {...shown} timeLabel={timeLabel} lastFill={lastFill} />
      {inspected !== null && (
        <Crosshair {...shown} bars={bars} index={inspected} fingerY={fingerY} digits={digits} />
      )}
    </>
  );
}
