import { expect, test } from "vitest";
import { getMarketStatusPillLabel } from "./getMarketStatusPillLabel";

const live = { isLive: true, state: "ok", quotesCount: 10, newestQuoteAgeSec: 3.9 } as const;

test.each([
  [{}, "Live · CPT · 3s", "live"],
  [{ newestQuoteAgeSec: 59.9 }, "Live · CPT · 59s", "live"],
  [{ newestQuoteAgeSec: 60 }, "Offline", "offline"],
  [{ newestQuoteAgeSec: null }, "Live · CPT · 0s", "live"],
  [{ newestQuoteAgeSec: -5 }, "Live · CPT · 0s", "live"],
  [{ isLive: false, state: "offline" }, "Simulated", "simulated"],
  [{ state: "market_closed", newestQuoteAgeSec: 90_000 }, "Market closed", "closed"],
  [{ state: "offline", quotesCount: 0 }, "Offline", "offline"],
  [{ state: "stale" }, "Offline", "offline"],
  [{ state: "connecting", quotesCount: 0, newestQuoteAgeSec: null }, "Connecting...", "connecting"],
  [{ state: "connecting", newestQuoteAgeSec: 75 }, "Offline", "offline"],
  [{ quotesCount: 0 }, "Connecting...", "connecting"],
  [{ locale: "zh-CN" }, "行情在线 · CPT · 3s", "live"],
  [{ locale: "zh-CN", state: "market_closed" }, "休市中", "closed"],
] as const)("%j reads %s", (reading, text, status) => {
  expect(getMarketStatusPillLabel({ ...live, ...reading })).toEqual({ text, status });
});
