import { formatBarTime } from "../../market/clock/barTime";
import type { Translate } from "../../messages/catalogs";
import { formatDecimals, formatOrDash } from "../../ui/format";
import { type BacktestSource, sourceName } from "../datasets";
import type { BacktestResult } from "./backtestResult";

/** What a run was made on: "Nov 14, 2025 to Nov 14, 2026, 5,906 H1 bars of real Dukascopy prices". */
export function runPeriodText(
  t: Translate,
  locale: string,
  { period, timeframe, clock }: BacktestResult,
  source: BacktestSource | null,
): string {
  const date = (time: number | null) => formatBarTime(time, clock, locale, { dateOnly: true }).text;
  const text = t("backtest.period", {
    first: date(period.firstBar),
    last: date(period.lastBar),
    bars: formatOrDash(period.bars, (bars) => formatDecimals(bars, locale, 0)),
    tf: formatOrDash(timeframe),
    source: sourceName(t, source),
  });
  return clock === "broker" ? `${text} (${t("backtest.serverTime")})` : text;
}

/** How many of a run's trades a list of the latest shows; null where there are none. */
export function tradesShowing(
  t: Translate,
  { trades, metrics }: BacktestResult,
  most: number,
): string | null {
  if (trades.length === 0) return null;
  return t("backtest.tradesShowing", {
    shown: Math.min(trades.length, most),
    total: metrics.trades ?? trades.length,
  });
}
