import type { FeedState } from "../market/marketState";
import type { Quote } from "../market/quote";
import type { Translate } from "../messages/catalogs";

export const TICKER_SYMBOLS = ["XAUUSD", "EURUSD", "GBPUSD", "USDJPY", "USOIL"] as const;
export type TickerSymbol = (typeof TICKER_SYMBOLS)[number];

/** One market as the top bar's strip and the home page show it. */
interface TickerRow {
  symbol: TickerSymbol;
  name: string;
  price: string;
  change: string;
  positive: boolean;
  available: boolean;
  stale: boolean;
}

export function tickerRow(symbol: TickerSymbol, quote: Quote | null, t: Translate): TickerRow {
  return {
    symbol,
    name: t(`homeV2.instruments.${symbol}`),
    price: quote?.formattedPrice ?? "—",
    change: quote && quote.changePct24H !== null ? quote.formattedChangePct : "—",
    positive: quote !== null && (quote.change24H ?? 0) >= 0,
    available: quote !== null,
    stale: quote?.stale ?? false,
  };
}

/** Stands beside a quote that no longer moves; one that stopped with the market isn't stale. */
export function staleLabel(state: FeedState, t: Translate): string {
  return state === "market_closed" ? t("market.closedShort") : t("market.stale");
}

export type Direction = "up" | "down";

/** Where a change text points; null for none and for zero. */
export function changeDirection(change: string): Direction | null {
  const text = change.trim();
  if (!/\d/.test(text) || /^[+-]?0+(\.0+)?%?$/.test(text)) return null;
  if (/^[-−]/.test(text)) return "down";
  return text.startsWith("+") ? "up" : null;
}

/** The symbol that the strip lights: the picked one, if it is in the strip. */
export function selectedTickerSymbol(picked: string | null): TickerSymbol {
  return TICKER_SYMBOLS.find((symbol) => symbol === picked) ?? TICKER_SYMBOLS[0];
}
