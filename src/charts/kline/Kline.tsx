import { type Ref, type RefObject, useEffect, useImperativeHandle, useRef, useState } from "react";
import { PixelRatio, StyleSheet, View } from "react-native";
import { GestureDetector } from "react-native-gesture-handler";
import { useLocale } from "use-intl";
import type { Candle } from "../../market/candle";
import { exactWidth } from "../../ui/exactWidth";
import type { KlineColors } from "../../ui/klineTheme";
import { buildTickMarks } from "../axis/buildTickMarks";
import { timeWeights } from "../axis/timeWeights";
import { listenToWheel, pinchOrigin } from "./browserPointer";
import { Crosshair } from "./Crosshair";
import { formatBrokerCandleTime } from "./formatBrokerCandleTime";
import { KlineAxes } from "./KlineAxes";
import { KlineDrawing } from "./KlineDrawing";
import { klineGestures, type Point } from "./klineGestures";
import { klinePicture } from "./klinePicture";
import { LastPrice } from "./LastPrice";
import { K_MA_PERIODS, kMovingAverages } from "./movingAverages";
import { createTimeLabels, labelSpacing } from "./timeLabels";
import { barAt, slotOf, visibleBars } from "./timeWindow";
import { type KlineMemory, useKlineWindow } from "./useKlineWindow";

export interface KlineHandle {
  /** Widens the bars by `factor`. */
  zoomBy(factor: number): void;
  /** Brings the newest bars into view. */
  latest(): void;
}

interface KlineProps {
  ref?: Ref<KlineHandle>;
  /** Oldest first, at least one. */
  bars: readonly Candle[];
  /** Decimals of a price. */
  digits: number;
  height: number;
  /** The last bar still moves with the price. */
  forming: boolean;
  showMa: boolean;
  /** Told to a screen reader. */
  label: string;
  /** Bars of another key are another chart, which opens at its newest bars. */
  seriesKey: string;
  theme: KlineColors;
  /** Brings zoom and place back when the chart is drawn anew. */
  memory: RefObject<KlineMemory | null>;
  /** The bar under the crosshair, or none. */
  onInspect(index: number | null): void;
  /** The bars in view, from `from` up to `to`, and whether the newest is among them. */
  onWindow(from: number, to: number, atLatest: boolean): void;
  /** The oldest bar came into view. */
  onNeedOlder?: () => void;
}

const TIME_AXIS = 22;
const CHARACTER = 6.2;

/** Candles, tick volume and averages over time, to be dragged, pinched and inspected. */
export function Kline({
  ref,
  bars,
  digits,
  height,
  forming,
  showMa,
  label,
  seriesKey,
  theme,
  memory,
  onInspect,
  onWindow,
  onNeedOlder,
}: KlineProps) {
  const locale = useLocale();
  const surface = useRef<View>(null);
  const [fullWidth, setFullWidth] = useState(0);
  const [finger, setFinger] = useState<Point | null>(null);

  const topPrice = bars.reduce((top, { high }) => Math.max(top, high), 0);
  const priceAxis = Math.ceil(topPrice.toFixed(digits).length * CHARACTER) + 10;
  const width = Math.max(fullWidth - priceAxis, 1);
  const pane = { width, height: height - TIME_AXIS, pixelRatio: PixelRatio.get() };
  const view = useKlineWindow({ bars, seriesKey, width, memory, onNeedOlder });

  const averages = showMa ? kMovingAverages(bars, K_MA_PERIODS) : [];
  const weights = timeWeights(bars.map(({ time }) => time));
  const marks = buildTickMarks(weights, labelSpacing(slotOf(view.window, width)));
  const writeTime = createTimeLabels(locale, weights);
  const picture = klinePicture({ bars, averages, digits }, view.window, pane, marks);

  const { from, to, atLatest } = visibleBars(view.window, bars.length);
  const isMeasured = fullWidth > 0;
  useEffect(() => {
    if (isMeasured) onWindow(from, to, atLatest);
  }, [isMeasured, from, to, atLatest, onWindow]);

  const inspected = finger && barAt(view.window, width, bars.length, finger.x);
  useEffect(() => onInspect(inspected), [inspected, onInspect]);

  useImperativeHandle(ref, () => ({ zoomBy: view.zoomBy, latest: view.latest }));

  useEffect(() =>
    listenToWheel(surface.current, {
      move: view.drag,
      zoom: view.spread,
    }),
  );

  const gestures = klineGestures({
    begin: view.stop,
    drag: view.drag,
    release: view.glide,
    pinch(x, distance, factor) {
      view.drag(distance);
      view.spread(factor, x - pinchOrigin(surface.current));
    },
    hold: setFinger,
    doubleTap: view.latest,
  });

  const last = bars.at(-1);
  const bar = inspected === null ? undefined : bars[inspected];
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={label}
      onLayout={(event) => setFullWidth(exactWidth(event))}
      style={{ height, backgroundColor: theme.bg }}
    >
      {isMeasured && (
        <>
          <KlineDrawing picture={picture} pane={pane} theme={theme} />
          <KlineAxes
            picture={picture}
            pane={pane}
            theme={theme}
            timeLabel={(index, weight) => writeTime(bars[index]?.time ?? 0, weight)}
          />
          {last && <LastPrice {...{ bar: last, forming, digits, picture, pane, theme }} />}
          {finger && bar && inspected !== null && (
            <Crosshair
              x={picture.xOf(inspected)}
              y={Math.min(Math.max(finger.y, 0), pane.height)}
              price={picture.scale
                .priceAt(Math.min(Math.max(finger.y, 0), pane.height))
                .toFixed(digits)}
              time={formatBrokerCandleTime(bar.time, locale)}
              pane={pane}
              theme={theme}
            />
          )}
        </>
      )}
      <GestureDetector gesture={gestures} touchAction="pan-y">
        <View ref={surface} style={StyleSheet.absoluteFill} />
      </GestureDetector>
    </View>
  );
}
