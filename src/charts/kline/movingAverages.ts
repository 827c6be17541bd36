import type { PriceBar } from "../../market/bars/candle";
import { perSeries } from "./perSeries";

/** Bars that each of the three averages covers. */
export const K_MA_PERIODS = [5, 10, 20] as const;

/** For each period the average close at every bar; null until a period has enough bars. */
export function kMovingAverages(
  bars: readonly { close: number }[],
  periods: readonly number[],
): (number | null)[][] {
  return periods.map((period) => {
    let sum = 0;
    return bars.map(({ close }, index) => {
      sum += close - (bars[index - period]?.close ?? 0);
      return index + 1 < period ? null : sum / period;
    });
  });
}

/** The three averages of a chart's bars. */
export const averagesOf = perSeries((bars: readonly PriceBar[]) =>
  kMovingAverages(bars, K_MA_PERIODS),
);
