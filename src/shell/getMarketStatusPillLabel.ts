import type { FeedState } from "../market/marketState";

interface MarketStatusPillLabel {
  text: string;
  status: "simulated" | "offline" | "closed" | "connecting" | "live";
}

interface FeedReading {
  /** Prices come from the broker's live feed. */
  isLive: boolean;
  state: FeedState;
  quotesCount: number;
  newestQuoteAgeSec: number | null;
  locale?: string;
}

const OFFLINE_AFTER_SEC = 60;

/** The state of the price feed in a word or two. */
export function getMarketStatusPillLabel(feed: FeedReading): MarketStatusPillLabel {
  const { isLive, state, quotesCount, newestQuoteAgeSec, locale = "en" } = feed;
  const say = (english: string, chinese: string) => (locale.startsWith("zh") ? chinese : english);
  const ageSec = newestQuoteAgeSec ?? 0;

  if (!isLive) return { text: say("Simulated", "模拟"), status: "simulated" };
  if (state === "market_closed") return { text: say("Market closed", "休市中"), status: "closed" };
  if (state === "offline" || state === "stale" || ageSec >= OFFLINE_AFTER_SEC) {
    return { text: say("Offline", "离线"), status: "offline" };
  }
  if (state === "connecting" || state === "awaiting_data" || quotesCount === 0) {
    return { text: say("Connecting...", "连接中..."), status: "connecting" };
  }
  const seconds = Math.max(0, Math.floor(ageSec));
  return { text: `${say("Live", "行情在线")} · CPT · ${seconds}s`, status: "live" };
}
