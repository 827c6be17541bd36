import { type Ref, type RefObject, useEffect, useImperativeHandle, useState } from "react";
import { StyleSheet, View } from "react-native";
import { GestureDetector } from "react-native-gesture-handler";
import type { Candle } from "../../market/bars/candle";
import { exactWidth, type KlineColors } from "../../ui";
import type { Point } from "../pathThrough";
import { candleAxisWidth } from "./AxisText";
import { keepPageStill, listenToWheel, pinchOrigin } from "./browserInput";
import { TIME_AXIS } from "./KlineAxes";
import { KlineScene } from "./KlineScene";
import { klineGestures } from "./klineGestures";
import { perSeries } from "./perSeries";
import { barAt, visibleBars } from "./timeWindow";
import { useBarSteps } from "./useBarSteps";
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
  /** Shows where the bars would be, while others are on their way. */
  onlyAxes: boolean;
  /** Told to a screen reader. */
  label: string;
  /** What it is told of a bar that it goes to. */
  describe(index: number): string;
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
  onNeedOlder(): void;
}

/** Candles, tick volume and averages over time, to be dragged, pinched and inspected. */
export function Kline({
  ref,
  bars,
  digits,
  height,
  forming,
  showMa,
  onlyAxes,
  label,
  describe,
  seriesKey,
  theme,
  memory,
  onInspect,
  onWindow,
  onNeedOlder,
}: KlineProps) {
  const [surface, setSurface] = useState<View | null>(null);
  const [fullWidth, setFullWidth] = useState(0);
  const [finger, setFinger] = useState<Point | null>(null);

  const width = Math.max(fullWidth - candleAxisWidth(highestOf(bars), digits), 1);
  const view = useKlineWindow({ bars, seriesKey, width, memory, onNeedOlder });

  const { from, to, atLatest } = visibleBars(view.window, bars.length);
  const isMeasured = fullWidth > 0;
  useEffect(() => {
    if (isMeasured) onWindow(from, to, atLatest);
  }, [isMeasured, from, to, atLatest, onWindow]);

  const steps = useBarSteps({ bars, describe, show: view.show });
  const inspected = finger ? barAt(view.window, width, bars.length, finger.x) : steps.index;
  useEffect(() => {
    onInspect(inspected);
    return () => onInspect(null);
  }, [inspected, onInspect]);

  useImperativeHandle(ref, () => ({ zoomBy: view.zoomBy, latest: view.latest }));

  const { drag, spread } = view;
  const isHeld = finger !== null;
  useEffect(() => listenToWheel(surface, { drag, spread }), [surface, drag, spread]);
  useEffect(() => keepPageStill(surface, isHeld), [surface, isHeld]);

  const gestures = klineGestures({
    begin() {
      view.stop();
      steps.leave();
    },
    drag,
    release: view.glide,
    pinch(x, distance, factor) {
      drag(distance);
      spread(factor, x - pinchOrigin(surface));
    },
    hold: setFinger,
    doubleTap: view.latest,
  });

  return (
    <View
      {...steps.spoken}
      ref={setSurface}
      accessibilityLabel={label}
      aria-hidden={onlyAxes}
      onLayout={(event) => setFullWidth(exactWidth(event))}
      style={{ height }}
    >
      {isMeasured && (
        <View aria-hidden pointerEvents="none" style={StyleSheet.absoluteFill}>
          <KlineScene
            bars={bars}
            digits={digits}
            forming={forming}
            showMa={showMa}
            onlyAxes={onlyAxes}
            window={view.window}
            width={width}
            height={height - TIME_AXIS}
            theme={theme}
            inspected={inspected}
            fingerY={finger?.y}
          />
        </View>
      )}
      <GestureDetector gesture={gestures} touchAction="pan-y">
        <View style={StyleSheet.absoluteFill} />
      </GestureDetector>
    </View>
  );
}

/** The bars keep their place while other prices come into view. */
const highestOf = perSeries((bars: readonly Candle[]) =>
  bars.reduce((top, { high }) => Math.max(top, high), 0),
);
