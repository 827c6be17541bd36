/** One closed price bar. `time` is the bar's open in whole seconds on the broker's clock. */
export interface Candle {
  time: number;
  open: number;
  high: number;
  low: number;
  close: number;
  volume: number;
}

/** What a simulation or an analysis reads of a bar. */
export type PriceBar = Omit<Candle, "volume">;
