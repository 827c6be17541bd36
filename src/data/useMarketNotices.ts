import { useEffect } from "react";
import { observeMarketState } from "../bots/notices/marketNotices";
import { siteNow } from "../market/clock/siteNow";
import { isRecent } from "../platform/isRecent";
import { useDataValue } from "./useData";

const OBSERVE_MS = 30_000;

/** Watches the price feed for notices while `active`. */
export function useMarketNotices(active: boolean): void {
  const market = useDataValue((data) => data.marketState);
  useEffect(() => {
    if (!active) return;
    observeMarketState(market, siteNow());
    let tickMs = Date.now();
    const timer = setInterval(() => {
      // Right after a sleep the state is still that of before, and may be long over.
      const isAwake = isRecent(tickMs, 2 * OBSERVE_MS);
      tickMs = Date.now();
      if (isAwake) observeMarketState(market, siteNow());
    }, OBSERVE_MS);
    return () => clearInterval(timer);
  }, [active, market]);
}
