/*
 * Puts a chart together from its header, toolbar, readout, drawing, footer and status line. Closed
 * and forming bars are merged into one series, which feeds the drawing and the figures around it.
 * `Kline` reports the inspected bar and the bars in view, which are written to a shared `state`
 * under the key of their series; the parts around the drawing get that state with the current key.
 * While another timeframe loads, the axes of the earlier bars stay in place under the message.
 */
import { type RefObject, useRef, useState } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import type { Candle } from "../../market/bars/candle";
import type { CandleTimeframe } from "../../market/bars/timeframes";
import { KLINE_THEME, usePick } from "../../ui";
import { describeBar } from "./describeBar";
import { EmptyKline } from "./EmptyKline";
import { Kline, type KlineHandle } from "./Kline";
import { KlineFooter } from "./KlineFooter";
import { KlineHeader, type KlineHeaderParts } from "./KlineHeader";
import { KlineReadout } from "./KlineReadout";
import { KlineToolbar } from "./KlineToolbar";
import { type KlineSeries, klineSeries } from "./klineSeries";
import { createKlineState } from "./klineState";
import { LatestButton } from "./LatestButton";
import { type KlineStatus, StatusLine } from "./StatusLine";
import type { KlineLabels } from "./useKlineLabels";
import type { KlineMemory } from "./useKlineWindow";

/** Bars that are drawn, or were the last ones. */
interface Pictured extends KlineSeries {
  symbol: string;
  /**
   * Symbol and timeframe of these very bars, which can differ from the ones now chosen.
   */
  seriesKey: string;
}

interface KlineChartProps extends KlineHeaderParts {
  symbol: string;
  /** Of a price. */
  decimals: number;
  /** The closed bars, oldest first. */
  candles: readonly Candle[];
  /**
   * Null when no bar is open, in which case the series is made of closed bars alone.
   */
  forming: Candle | null;
  timeframe: CandleTimeframe;
  onTimeframeChange(timeframe: CandleTimeframe): void;
  status: KlineStatus;
  labels: KlineLabels;
  refreshing: boolean;
  /** The bars are the last received ones, and newer ones are overdue. */
  stale: boolean;
  /**
   * Offered in two places: in the message while there are no bars, and in the status line once
   * there are some.
   */
  onRetry(): void;
  /** Of the area that the bars are drawn in. */
  height: number;
  locale: string;
  /** Keeps a narrow window from lowering the height. */
  exactHeight: boolean;
  onNeedOlder(): void;
  /** Holds zoom and place while the chart isn't drawn. */
  memory: RefObject<KlineMemory | null>;
}

/**
 * A window of exactly 640 counts as wide. Below that, the area for the bars is at most
 * `NARROW_HEIGHT` high unless `exactHeight` is set.
 */
const WIDE_WINDOW = 640;
const NARROW_HEIGHT = 320;

/** One symbol's price bars, with the choice of their timeframe and the figures of one bar. */
export function KlineChart({
  symbol,
  decimals,
  candles,
  forming,
  timeframe,
  onTimeframeChange,
  status,
  labels,
  refreshing,
  stale,
  onRetry,
  height,
  locale,
  exactHeight,
  onNeedOlder,
  memory,
  ...header
}: KlineChartProps) {
  const theme = usePick()(KLINE_THEME.dark, KLINE_THEME.light);
  const isWide = useWindowDimensions().width >= WIDE_WINDOW;
  // Lets buttons outside the drawing zoom it and bring it to the newest bars. It is null while no
  // `Kline` is mounted, hence the optional call below.
  const drawing = useRef<KlineHandle>(null);
  // The function itself is passed, so React calls it for the first render and keeps that one
  // object for the life of the chart. Its identity must not change, since the drawing writes to it
  // and the other parts read from it.
  const [state] = useState(createKlineState);
  const [showMa, setShowMa] = useState(true);
  // Stored when the timeframe changes, as the bars on the screen may be gone by the time the next
  // ones are awaited.
  const [earlier, setEarlier] = useState<Pictured | null>(null);

  // A whole number from 0 to 8, fit for `toFixed`: 2.7 becomes 2, -1 becomes 0 and 12 becomes 8.
  const digits = Math.min(Math.max(Math.floor(decimals), 0), 8);
  const series = klineSeries(candles, forming);
  const { bars } = series;
  const seriesKey = `${symbol}:${timeframe}`;
  // Bars that the series doesn't accept are shown as an error, even if the request itself went
  // well.
  const shownStatus = series.accepted ? status : "error";
  // In a narrow window a height of 420 becomes 320, while 300 stays as it is.
  const areaHeight = isWide || exactHeight ? height : Math.min(height, NARROW_HEIGHT);
  // Carries the key of the chosen symbol and timeframe, whereas the drawing writes under the key
  // of the bars it has. The two differ while earlier bars stand in, so a reader can tell that such
  // an entry isn't about the chosen series.
  const shown = { state, seriesKey };

  const isEmpty = bars.length === 0;
  // Earlier bars stand in during loading alone, and for the same symbol alone, since another
  // symbol's prices would make a misleading axis. After an error or an empty answer there is
  // nothing to draw.
  const awaited = shownStatus === "loading" && earlier?.symbol === symbol ? earlier : null;
  const pictured = isEmpty ? awaited : { ...series, symbol, seriesKey };
  const changeTimeframe = (next: CandleTimeframe) => {
    setEarlier(pictured);
    onTimeframeChange(next);
  };

  return (
    <View testID="market-candlestick-chart">
      <KlineHeader {...header} {...{ symbol, labels, isWide }} count={candles.length} />
      <KlineToolbar
        {...shown}
        timeframe={timeframe}
        onTimeframeChange={changeTimeframe}
        showMa={showMa}
        onToggleMa={() => setShowMa(!showMa)}
        labels={labels}
        drawing={isWide ? drawing : null}
        isEmpty={isEmpty}
      />
      <KlineReadout {...shown} series={series} {...{ digits, locale, labels, showMa, isWide }} />
      <View style={{ height: areaHeight }}>
        {pictured && (
          <Kline
            ref={drawing}
            bars={pictured.bars}
            digits={digits}
            height={areaHeight}
            forming={pictured.forming}
            showMa={showMa}
            onlyAxes={isEmpty}
            label={`${symbol} ${timeframe} ${labels.title}. ${labels.gestures}`}
            describe={(index) => describeBar(pictured.bars[index], { digits, locale, labels })}
            seriesKey={pictured.seriesKey}
            theme={theme}
            memory={memory}
            onInspect={(index) =>
              state.inspected.set(index === null ? null : { seriesKey: pictured.seriesKey, index })
            }
            onWindow={(from, to, atLatest) =>
              state.window.set({ seriesKey: pictured.seriesKey, from, to, atLatest })
            }
            onNeedOlder={onNeedOlder}
          />
        )}
        {isEmpty ? (
          <EmptyKline status={shownStatus} labels={labels} onRetry={onRetry} />
        ) : (
          <LatestButton
            {...shown}
            label={labels.latest}
            onPress={() => drawing.current?.latest()}
          />
        )}
      </View>
      <KlineFooter
        {...shown}
        bars={bars}
        total={series.accepted ? bars.length : candles.length}
        locale={locale}
        labels={labels}
      />
      <View style={styles.status}>
        {!isEmpty && (
          <StatusLine status={shownStatus} {...{ stale, refreshing, labels, onRetry }} />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // There without a text too: it comes and goes.
  status: { minHeight: 16, marginTop: 4 },
});
