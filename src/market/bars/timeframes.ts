/** How long a bar of each timeframe lasts. */
export const BAR_SECONDS = {
  M1: 60,
  M5: 300,
  M15: 900,
  M30: 1800,
  H1: 3600,
  H4: 14_400,
  D1: 86_400,
};

export type CandleTimeframe = keyof typeof BAR_SECONDS;

/**
 * Runs from M1 to D1, in the order in which BAR_SECONDS lists them.
 */
export const CANDLE_TIMEFRAMES = Object.keys(BAR_SECONDS) as CandleTimeframe[];

/**
 * Searching the list, unlike `in`, turns down inherited names such as "toString".
 */
export function isCandleTimeframe(text: unknown): text is CandleTimeframe {
  return (CANDLE_TIMEFRAMES as readonly unknown[]).includes(text);
}
