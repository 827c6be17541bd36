import { useEffect, useMemo } from "react";
import { keepCurrent } from "../platform/requests/keepCurrent";
import { createStore, useStore } from "../platform/stores/createStore";
import { formatOrDash } from "../ui/format";
import { requestTimed, siteNow } from "./clock/siteNow";
import { type DepthSnapshot, readDepthReply, type TopOfBook } from "./depthReply";

const PAUSE_MS = 5000;
const TIMEOUT_MS = 10_000;
/** From this age on the panel's prices aren't live. All others go by `Quote.stale`. */
const STALE_MS = 60_000;

export interface DepthView {
  quote: TopOfBook | null;
  status: "loading" | "live" | "stale" | "unavailable";
  /** When the site received the quote. */
  receiptDate: Date | null;
  /** A price with the quote's decimals, or "—". */
  formatPrice(price: number | null | undefined): string;
}

/** The best prices of a symbol, kept current while a panel shows them. */
export function useDepthSnapshot(symbol: string): DepthView {
  const feed = useMemo(() => createDepthFeed(symbol), [symbol]);
  useEffect(() => feed.start(), [feed]);
  return useStore(feed.view);
}

export function createDepthFeed(symbol: string) {
  const view = createStore<DepthView>({ ...viewOf(null, false), status: "loading" });
  let held: DepthSnapshot | null = null;
  const start = () =>
    keepCurrent(async (signal) => {
      // After a while away they are old before the site answers.
      if (view.get().status === "live") view.set(viewOf(held, false));
      const path = `/api/market/orderbook?symbol=${encodeURIComponent(symbol)}`;
      const reply = await requestTimed(path, { signal, timeoutMs: TIMEOUT_MS });
      if (signal.aborted) return null;
      const next = reply.ok ? readDepthReply(reply.body, symbol) : null;
      held = next ?? held;
      view.set(viewOf(held, next === null));
      return PAUSE_MS;
    }).stop;
  return { view, start };
}

function viewOf(snapshot: DepthSnapshot | null, failed: boolean): DepthView {
  const quote = snapshot?.topOfBook ?? null;
  const receivedAtUtc = snapshot?.receivedAtUtc;
  const isStale =
    failed ||
    quote?.stale ||
    snapshot?.quoteStatus === "stale" ||
    siteNow() - (quote?.lastUpdated ?? 0) >= STALE_MS;
  return {
    quote,
    status: !quote ? "unavailable" : isStale ? "stale" : "live",
    receiptDate: receivedAtUtc ? new Date(receivedAtUtc * 1000) : null,
    formatPrice: (price) => formatOrDash(price, (value) => value.toFixed(quote?.decimals ?? 2)),
  };
}
