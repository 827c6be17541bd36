/** Full bid-ask spread in price units, charged where a bot carries none of its own. */
export const SPREAD: Record<string, number> = {
  XAUUSD: 0.3,
  EURUSD: 0.00012,
  GBPUSD: 0.00018,
  USDJPY: 0.014,
  USDCHF: 0.00018,
  AUDUSD: 0.00014,
  USDCAD: 0.0002,
  EURJPY: 0.022,
  GBPJPY: 0.03,
  USOIL: 0.04,
};

/** Decimals of a simulated price and of a simulated size. */
export const DIGITS: Record<string, [price: number, size: number]> = {
  XAUUSD: [2, 4],
  EURUSD: [5, 2],
  GBPUSD: [5, 2],
  USDJPY: [3, 2],
  USDCHF: [5, 2],
  AUDUSD: [5, 2],
  USDCAD: [5, 2],
  EURJPY: [3, 2],
  GBPJPY: [3, 2],
  USOIL: [3, 3],
};

export const DEFAULT_DIGITS: [price: number, size: number] = [5, 2];

/** The smallest step between grid levels that can earn its costs: the spread, or three ticks. */
export function minGridStep(spread: number, priceDigits: number): number {
  return Math.max(spread, 3 * 10 ** -priceDigits);
}
