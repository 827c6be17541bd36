import type { EngineParams } from "../../engine/catalog";
import { siteNow } from "../../market/clock/siteNow";
import { closedQuoteTimeUtc, type Quote } from "../../market/quote";
import { defaultDecimals } from "../../market/symbols";
import type { Translate } from "../../messages/catalogs";
import { formatDecimals, formatUtcClock } from "../../ui/format";

/** The prices that a grid's range spans around a symbol's quote, as a sentence; null without one. */
export function gridBand(
  t: Translate,
  locale: string,
  { strategyId, params }: { strategyId: string; params: EngineParams },
  symbol: string,
  quote: Quote | null | undefined,
): string | null {
  const { bandPct = 0 } = params;
  const time = quote && quoteTimeUtc(quote);
  if (strategyId !== "grid" || !(bandPct > 0) || !(quote && quote.bid > 0) || !time) return null;
  const price = (share: number) =>
    formatDecimals(quote.bid * share, locale, defaultDecimals(symbol));
  return t("leaderboard.bandAtQuote", {
    symbol,
    price: price(1),
    time: formatUtcClock(time, locale, siteNow()),
    lower: price(1 - bandPct / 100),
    upper: price(1 + bandPct / 100),
  });
}

/** When the price was last seen; for a stale quote, when its last real price came. */
function quoteTimeUtc(quote: Quote): number | null {
  const updated = quote.lastUpdated > 0 ? Math.floor(quote.lastUpdated / 1000) : null;
  return (quote.stale && closedQuoteTimeUtc(quote)) || updated;
}
