/*
 * Measures regimes on closed bars alone, leaving out the one in progress, so a reading changes
 * only when an hour closes. Symbols marked "unavailable" stay in the list with their figures and
 * differ only in `status`.
 */
import { analyseBars, REGIME_BARS, REGIME_TIMEFRAME } from "../../src/market/regime/regime";
import { CANONICAL_SYMBOLS } from "../../src/market/symbols";
import type { Site } from "../site";
import { candleHistory } from "./candles";

/** Every symbol's market regime, measured on its hourly bars. */
export function regimeReadings(site: Site) {
  return CANONICAL_SYMBOLS.map((symbol) => {
    const history = candleHistory(site, symbol, REGIME_TIMEFRAME, REGIME_BARS);
    return {
      symbol,
      status: site.scenario.feed.symbols[symbol] === "unavailable" ? "unavailable" : "ok",
      stale: history.stale,
      computedAtUtc: history.receivedAtUtc,
      ...analyseBars(history.candles),
    };
  });
}
