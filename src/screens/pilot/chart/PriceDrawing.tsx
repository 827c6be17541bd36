import { useState } from "react";
import type { PathProps } from "react-native-svg";
import { useTimeZone } from "use-intl";
import { CandleAxes, Candles, candleAxisWidth, candleScale } from "../../../charts/kline";
import { Picture } from "../../../charts/Picture";
import { SafePath } from "../../../charts/SafePath";
import type { PriceBar } from "../../../market/bars/candle";
import { zoneOffset } from "../../../market/clock/zoneOffset";
import { defaultDecimals } from "../../../market/symbols";
import type { PilotSession } from "../../../pilot/pilotSession";
import { useTokens } from "../../../ui";
import { pricesInView, runMarks } from "./runMarks";

interface PriceDrawingProps {
  session: PilotSession;
  bars: readonly PriceBar[];
  toUtc(brokerSec: number): number;
  label: string;
  /** Of the bars and the prices beside them. */
  fullWidth: number;
  height: number;
}

/** How long the short lines of resting buys are. */
const TICK = 24;

/** Bars between the engine's plans behind them and its positions in front. */
export function PriceDrawing(props: PriceDrawingProps) {
  const { session, bars, toUtc, label, fullWidth, height } = props;
  const { brandPrimary, gain, loss, textSecondary } = useTokens();
  const timeZone = useTimeZone();
  // Not asked of a `Date`: a phone's keeps the offset of the place where the app began.
  const [phoneAheadMs] = useState(() => zoneOffset(timeZone));
  const digits = defaultDecimals(session.symbol);
  const width = fullWidth - candleAxisWidth(Math.max(...bars.map(({ high }) => high)), digits);
  const marks = runMarks(session, bars);
  const scale = candleScale(bars, pricesInView(marks, bars), { width, height });

  const across = (price: number, from = 0) =>
    price >= scale.low && price <= scale.high
      ? `M${from.toFixed(1)} ${scale.yOf(price).toFixed(1)}H${width}`
      : "";
  const lines = (prices: readonly number[], from?: number) =>
    prices.map((price) => across(price, from)).join("");
  const { levels, buys, stops, targets, positions, checkpoints } = marks;
  const held = (side: string) =>
    positions
      .filter((position) => position.side === side)
      .map(({ price, bar }) => across(price, scale.xOf(bar)))
      .join("");
  const stopped = checkpoints.map((bar) => `M${scale.xOf(bar).toFixed(1)} 0V${height}`).join("");
  const close = bars.at(-1)?.close ?? 0;
  /** The axis writes times as they come, so these come as the phone's clock shows them. */
  const onPhonesClock = (utcSec: number) => utcSec + phoneAheadMs(utcSec * 1000) / 1000;
  return (
    <>
      <Picture
        width={width}
        height={height}
        label={label}
        testID="pilot-price-chart"
        style={{ width }}
      >
        <Stroke d={lines(levels.slice(1, -1))} color={brandPrimary} opacity={0.18} dash={[2, 4]} />
        <Stroke
          d={lines([...levels.slice(0, 1), ...levels.slice(-1)])}
          color={brandPrimary}
          opacity={0.7}
          dash={[6, 4]}
        />
        <Stroke d={lines(buys, width - TICK)} color={gain} opacity={0.6} />
        <Stroke d={stopped} color={brandPrimary} opacity={0.5} dash={[3, 3]} />
        <Candles bars={bars} scale={scale} />
        <Stroke d={held("long")} color={gain} wide />
        <Stroke d={held("short")} color={loss} wide />
        <Stroke d={lines(stops)} color={loss} dash={[5, 3]} />
        <Stroke d={lines(targets)} color={gain} dash={[5, 3]} />
        <Stroke d={across(close)} color={textSecondary} opacity={0.5} />
      </Picture>
      <CandleAxes
        bars={bars.map((bar) => ({ ...bar, time: onPhonesClock(toUtc(bar.time)) }))}
        scale={scale}
        height={height}
        digits={digits}
        tags={[
          ...stops.map((price) => ({ price, color: loss })),
          ...targets.map((price) => ({ price, color: gain })),
        ]}
      />
    </>
  );
}

interface StrokeProps extends Pick<PathProps, "d" | "opacity"> {
  color: string;
  dash?: number[];
  wide?: boolean;
}

const Stroke = ({ color, dash, wide, ...shape }: StrokeProps) => (
  <SafePath
    {...shape}
    fill="none"
    stroke={color}
    strokeWidth={wide ? 1.5 : 1}
    strokeDasharray={dash}
  />
);
