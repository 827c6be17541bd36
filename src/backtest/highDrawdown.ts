import type { TierSummary } from "./strategyBacktest";

/** The drawdown from which a preset or a market is marked. */
export const HIGH_DRAWDOWN_PCT = 25;

/** Goes by the shown figure, which has one decimal. */
export function isHighDrawdownPct(value: number | null | undefined): boolean {
  return Number(value?.toFixed(1)) >= HIGH_DRAWDOWN_PCT;
}

export function isHighDrawdown(summary: TierSummary | null): boolean {
  return isHighDrawdownPct(summary?.worstDrawdownPct);
}
