import { useEffect } from "react";
import { observeMarketState } from "../bots/notices/marketNotices";
import { siteNow } from "../market/clock/siteNow";
import { useDataValue } from "./useData";

const OBSERVE_MS = 30_000;

/** Watches the price feed for notices while `active`. */
export function useMarketNotices(active: boolean): void {
  const market = useDataValue((data) => data.marketState);
  useEffect(() => {
    if (!active) return;
    const observe = () => observeMarketState(market, siteNow());
    observe();
    const timer = setInterval(observe, OBSERVE_MS);
    return () => clearInterval(timer);
  }, [active, market]);
}
