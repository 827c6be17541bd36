/*
 * Turns requests into calls on the seeded market and its results into JSON. Routes run in the
 * order they are added: those about the whole feed come first and need no symbol, then a check
 * stores the symbol for the routes after it. A route about one symbol must therefore stand below
 * that check. The code counts on `refuse` not returning, since the lines after it use the values
 * as valid.
 */
import { Hono } from "hono";
import { isCandleTimeframe } from "../../src/market/bars/timeframes";
import { type ChartRange, RANGE_DEFINITIONS } from "../../src/market/ranges";
import { type CanonicalSymbol, contractOf, isCanonicalSymbol } from "../../src/market/symbols";
import { roundTo } from "../../src/platform/roundTo";
import { refuse } from "../refuse";
import type { Site } from "../site";
import { availability, MAX_BARS } from "./availability";
import { candleHistory } from "./candles";
import { siteNow } from "./clock";
import { marketState } from "./marketState";
import { quoteBook } from "./quotes";
import { regimeReadings } from "./regimeReadings";

type AboutOneSymbol = { Variables: { symbol: CanonicalSymbol } };

/** "/api/market": quotes, feed state, bars and regimes of the seeded market. */
export function marketRoutes(site: Site): Hono<AboutOneSymbol> {
  const app = new Hono<AboutOneSymbol>();

  app.get("/state", (c) => c.json({ state: marketState(site) }));
  app.get("/quotes", (c) => c.json({ ok: true, quotes: quoteBook(site) }));
  // There is no event stream; this answer ends a browser's tries quietly.
  app.get("/stream", (c) => c.body(null, 204));
  app.get("/regime", (c) => c.json({ ok: true, symbols: regimeReadings(site) }));

  // The rest is about one symbol, which the feed has to offer.
  app.use(async (c, next) => {
    const symbol = c.req.query("symbol");
    if (!isCanonicalSymbol(symbol)) refuse(400, "unknown_symbol");
    // Only "unavailable" is refused here. A "missing" symbol passes and still has bars, but no
    // quote.
    if (site.scenario.feed.symbols[symbol] === "unavailable") {
      refuse(404, "symbol_unavailable");
    }
    c.set("symbol", symbol);
    return next();
  });

  app.get("/availability", (c) =>
    c.json(availability(c.get("symbol"), Math.floor(siteNow(site) / 1000))),
  );

  app.get("/candles", (c) => {
    const range = RANGE_DEFINITIONS[c.req.query("range") as ChartRange];
    if (!range) refuse(400, "unknown_range");
    const { baseTf, barsRequired } = range;
    const { candles, forming } = candleHistory(site, c.get("symbol"), baseTf, barsRequired);
    // The bar in progress takes the place of the oldest closed one, so the number stays the same:
    // of 100 closed bars, 99 remain, plus the one in progress.
    const upToNow = forming ? [...candles.slice(1), forming] : candles;
    return c.json({ ok: true, candles: upToNow });
  });

  app.get("/history", (c) => {
    const timeframe = c.req.query("tf");
    const count = Number(c.req.query("count"));
    // A missing count becomes NaN and an empty one 0, so both are refused, as is 1.5.
    if (
      !isCandleTimeframe(timeframe) ||
      !Number.isInteger(count) ||
      count < 1 ||
      count > MAX_BARS
    ) {
      refuse(400, "invalid_request");
    }
    const history = candleHistory(site, c.get("symbol"), timeframe, count);
    // Bars from before an outage go only to a caller that asks for them with `fallback=1`.
    if (history.historySource === "retained" && c.req.query("fallback") !== "1") {
      refuse(503, "mt4_history_unavailable");
    }
    return c.json(history);
  });

  // The feed has no depth, so the answer holds just the top of the book, worked out from the
  // quote. Without a quote, `topOfBook` is undefined and drops out of the JSON.
  app.get("/orderbook", (c) => {
    const symbol = c.get("symbol");
    const quote = quoteBook(site).find((entry) => entry.symbol === symbol);
    const { spread } = contractOf(symbol);
    return c.json({
      symbol,
      supported: false,
      reason: "depth_not_supported_by_feed",
      quoteStatus: quote ? (quote.stale ? "stale" : "available") : "unavailable",
      receipt: { asOfUtc: quote?.lastTradeUtc ?? null },
      topOfBook: quote && {
        bid: quote.bid,
        ask: roundTo(quote.bid + spread, quote.decimals ?? 2),
        spread,
        volume: null,
        stale: quote.stale,
        decimals: quote.decimals,
        lastUpdated: quote.lastUpdated,
      },
    });
  });

  return app;
}
