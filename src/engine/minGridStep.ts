/** The smallest step between grid levels that can earn its costs: the spread, or three ticks. */
export function minGridStep(spread: number, priceDecimals: number): number {
  return Math.max(spread, 3 * 10 ** -priceDecimals);
}
