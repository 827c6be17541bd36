import { defaultDecimals } from "../../market/symbols";
import { asPositive, asSeconds } from "../../platform/fields";
import { formatDecimals, formatOrDash } from "../../ui/format";
import { largest } from "../median";
import type { BacktestPeriod, BacktestResult } from "./backtestResult";

/** The shortest period, in days, whose return says something of a year. */
const MIN_ANNUALISED_DAYS = 180;

export function isAnnualisedHidden({ days }: BacktestPeriod): boolean {
  return (days ?? 0) < MIN_ANNUALISED_DAYS;
}

export function shownAnnualReturn({ period, metrics }: BacktestResult): number | null {
  return isAnnualisedHidden(period) ? null : metrics.annualReturnPct;
}

/** When a run lost its whole investment, on its own clock; null when it didn't. */
export function wipedOutAt({ metrics, trades, equity }: BacktestResult): number | null {
  if ((metrics.totalReturnPct ?? 0) > -100) return null;
  const lastClosed = largest(trades.map((trade) => trade.closed));
  return lastClosed ?? equity.find(([, pct]) => pct <= -100)?.[0] ?? null;
}

/** The spread that a run charged, and where it is from. */
export type SpreadUsed = { spread: number } & (
  | { basis: "measured"; quotes: number; fromUtc: number; toUtc: number }
  | { basis: "typical" | "given" }
);

export function runSpread({ assumptions }: BacktestResult): SpreadUsed | null {
  const spread = asPositive(assumptions?.spread);
  if (!assumptions || spread === null) return null;
  const quotes = asPositive(assumptions.spreadQuotes);
  const fromUtc = asSeconds(assumptions.spreadFromUtc);
  const toUtc = asSeconds(assumptions.spreadToUtc);
  const isMeasured = assumptions.spreadBasis === "measured";
  if (isMeasured && quotes !== null && fromUtc !== null && toUtc !== null) {
    return { spread, basis: "measured", quotes, fromUtc, toUtc };
  }
  return { spread, basis: assumptions.spreadBasis === "given" ? "given" : "typical" };
}

/** A spread is often finer than a price, so it may have one decimal more. */
export function formatSpread(spread: number, symbol: string, locale: string): string {
  const decimals = defaultDecimals(symbol);
  return formatDecimals(spread, locale, decimals, decimals + 1);
}

export function formatTradePrice(price: number | null, symbol: string, locale: string): string {
  return formatOrDash(price, (known) => formatDecimals(known, locale, defaultDecimals(symbol)));
}
