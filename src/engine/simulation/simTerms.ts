/** Every simulation runs on this notional; its figures are scaled to a capital when shown. */
export const SIM_NOTIONAL_USD = 1_000_000;

/** The terms in which a simulation's figures are told. */
export interface SimTerms {
  /** What results are measured against, in the symbol's quote currency. */
  baseQuote: number;
  capitalUsd: number;
  /** From the broker's clock. */
  toUtc(brokerSec: number): number;
  /** The moment at which the curve shows a bar, by the bar's open. */
  toCurveUtc(barTime: number): number;
  /** Whether the result of an open position bears its entry fee. */
  chargesEntry: boolean;
}

/** From the quote currency on the notional to USD on the capital. */
export function moneyScale({ capitalUsd, baseQuote }: SimTerms): number {
  return capitalUsd / baseQuote;
}

export function sizeScale({ capitalUsd }: SimTerms): number {
  return capitalUsd / SIM_NOTIONAL_USD;
}
