import { repeat } from "../../platform/requests/repeat";
import { createStore } from "../../platform/stores/createStore";
import type { CandleHistory } from "./candleHistory";
import { fetchHistory } from "./fetchHistory";
import { recallShownHistory, rememberShownHistory } from "./keptHistory";
import type { CandleTimeframe } from "./timeframes";

const REFRESH_MS = 10_000;
const TIMEOUT_MS = 18_000;

/** The bars a chart shows, and how their latest refresh went. */
export interface ShownHistory {
  history: CandleHistory | null;
  status: "loading" | "loaded" | "empty" | "error";
  refreshing: boolean;
  failedRefresh: boolean;
}

const LOADING: ShownHistory = {
  history: null,
  status: "loading",
  refreshing: false,
  failedRefresh: false,
};

/** Keeps one chart's bars current. Neither a refresh nor the wish for more makes them worse. */
export function createHistoryReader(symbol: string, timeframe: CandleTimeframe) {
  const state = createStore(LOADING);
  let count = 0;

  function heldHistory(): CandleHistory | null {
    const { history } = state.get();
    return history?.candles.length ? history : null;
  }

  async function attempt(signal: AbortSignal): Promise<number> {
    const held = heldHistory();
    if (held) state.set({ ...state.get(), refreshing: true });
    const next = await fetchHistory({
      symbol,
      timeframe,
      count,
      fallback: true,
      signal,
      timeoutMs: TIMEOUT_MS,
    });
    if (signal.aborted) return 0;
    if (next) {
      rememberShownHistory(next);
      state.set(keepsNewerBars(held, next) ? notRefreshed(held) : refreshed(next));
    } else {
      state.set(notRefreshed(held ?? recallShownHistory(symbol, timeframe, count)));
    }
    return REFRESH_MS;
  }

  let stop = () => {};

  /** Without bars it begins as "loading", unlike the tries that follow by themselves. */
  function refetch(): void {
    if (!heldHistory()) state.set(LOADING);
    stop();
    stop = repeat(attempt);
  }

  /** Asks for the newest `most` bars, again and again. Gives the operation that ends it. */
  function start(most: number): () => void {
    count = most;
    refetch();
    return () => stop();
  }

  return { state, start, refetch };
}

/** Whether the site's retained bars are older than those on the screen. */
function keepsNewerBars(shown: CandleHistory | null, next: CandleHistory): boolean {
  const newest = shown?.candles.at(-1);
  return (
    next.historySource === "retained" &&
    newest !== undefined &&
    (next.candles.at(-1)?.time ?? 0) < newest.time
  );
}

function refreshed(history: CandleHistory): ShownHistory {
  const status = history.candles.length > 0 ? "loaded" : "empty";
  return { history, status, refreshing: false, failedRefresh: false };
}

/** A forming bar that nobody refreshed would stand still, so it goes. */
function notRefreshed(history: CandleHistory | null): ShownHistory {
  return {
    history: history && { ...history, forming: null },
    status: history ? "loaded" : "error",
    refreshing: false,
    failedRefresh: true,
  };
}
