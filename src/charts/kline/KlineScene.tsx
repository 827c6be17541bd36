/*
 * Derives all that one view of a chart shows from the bars and a window on them, and holds no
 * state of its own. Averages and time marks go into klinePicture, whose scale and xOf then place
 * the crosshair. Drawing, axes and tags all get that one picture, so they agree on where things
 * lie. With onlyAxes the price tags are left out, but an inspected bar still gets its crosshair.
 */
import { useWindowDimensions } from "react-native";
import { useLocale } from "use-intl";
import type { Candle } from "../../market/bars/candle";
import type { KlineColors } from "../../ui";
import { Crosshair, type CrosshairPlace } from "./Crosshair";
import { formatBrokerCandleTime } from "./formatBrokerCandleTime";
import { KlineAxes, widestTime } from "./KlineAxes";
import { KlineDrawing } from "./KlineDrawing";
import { klinePicture } from "./klinePicture";
import { averagesOf } from "./movingAverages";
import { PriceTags } from "./PriceTags";
import { createTimeLabels, timeMarks } from "./timeMarks";
import { slotOf, type TimeWindow } from "./timeWindow";

interface KlineSceneProps {
  bars: readonly Candle[];
  digits: number;
  forming: boolean;
  showMa: boolean;
  /** Leaves the bars out, and all that is said of them. */
  onlyAxes: boolean;
  window: TimeWindow;
  /** Of the area that the bars are drawn in. */
  width: number;
  height: number;
  theme: KlineColors;
  /** The bar under the crosshair. */
  inspected: number | null;
  /** The level line lies here, else at the bar's close. */
  fingerY: number | undefined;
}

/** Everything that a chart shows of one window. */
export function KlineScene(props: KlineSceneProps) {
  const { bars, digits, forming, showMa, onlyAxes, window, width, height, theme } = props;
  const { inspected, fingerY } = props;
  const locale = useLocale();
  const pixelRatio = useWindowDimensions().scale;

  const timeLabel = createTimeLabels(locale);
  const pane = { width, height, pixelRatio };
  const averages = showMa ? averagesOf(bars) : [];
  const marks = timeMarks(bars, slotOf(window, width), widestTime(timeLabel));
  const picture = klinePicture({ bars, averages, digits }, window, pane, marks);

  const crosshairAt = (index: number): CrosshairPlace => {
    const bar = bars[index];
    // The line stays inside the pane: at a height of 260, a finger at 300 gives 260 and one at -5
    // gives 0.
    const y = Math.min(Math.max(fingerY ?? picture.scale.yOf(bar?.close ?? 0), 0), height);
    // Read back from the place after its limits, so the tag names the price at the line, which is
    // not the bar's close once a finger sets it.
    const price = picture.scale.priceAt(y).toFixed(digits);
    const time = formatBrokerCandleTime(bar?.time ?? 0, locale);
    return { x: picture.xOf(index), y, price, time };
  };
  const last = bars.at(-1);
  // A bar that closes where it opened counts as rising, as it does in barShapes.
  const isRising = last !== undefined && last.close >= last.open;
  // Compared with null, because index 0 is a bar too.
  const crosshair = inspected === null ? null : crosshairAt(inspected);
  const shown = { picture, pane, theme, crosshair };

  return (
    <>
      <KlineDrawing picture={picture} pane={pane} theme={theme} onlyGrid={onlyAxes} />
      <KlineAxes {...shown} timeLabel={timeLabel} />
      {!onlyAxes && (
        <PriceTags {...shown} formingColor={forming ? (isRising ? theme.up : theme.down) : null} />
      )}
      {crosshair && <Crosshair place={crosshair} pane={pane} theme={theme} />}
    </>
  );
}
