import { Fragment } from "react";
import type { PriceBar } from "../../market/bars/candle";
import { useTokens } from "../../ui";
import { STEADY_LINE } from "../Picture";
import { SafePath } from "../SafePath";
import { barShapes } from "./barShapes";
import type { CandleScale } from "./candleScale";

interface CandlesProps {
  bars: readonly PriceBar[];
  scale: CandleScale;
}

/**
 * The bars of a still chart, as one layer of a `Picture`. What is laid under or over them is a
 * layer too, drawn before or after them on the same scale:
 *
 *     const scale = candleScale(bars, [stopPrice], { width: 656, height: 260 });
 *     <Picture width={720} height={260} label={symbol}>
 *       <GridLevels levels={levels} scale={scale} />
 *       <Candles bars={bars} scale={scale} />
 *       <StopLine price={stopPrice} scale={scale} />
 *     </Picture>
 *
 * Four paths are drawn, however many bars there are, so a new last bar costs next to nothing.
 */
export function Candles({ bars, scale }: CandlesProps) {
  const { gain, loss } = useTokens();
  const placing = {
    from: 0,
    to: bars.length,
    xOf: (index: number) => toHundredths(scale.xOf(index)),
    yOf: (price: number) => toHundredths(scale.yOf(price)),
  };
  const { wicks, bodies } = barShapes(bars, placing, 1);
  const bodyWidth = Math.max(1, (0.64 * scale.width) / bars.length);
  return [gain, loss].map((color, side) => (
    <Fragment key={color}>
      <SafePath {...STEADY_LINE} d={wicks[side]} stroke={color} />
      <SafePath d={bodies[side]} stroke={color} strokeWidth={bodyWidth} />
    </Fragment>
  ));
}

const toHundredths = (length: number) => Math.round(length * 100) / 100;
