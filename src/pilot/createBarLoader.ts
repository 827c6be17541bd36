import type { EngineTimeframe } from "../bots/engine/engineTimeframe";
import { type ClosedBars, fetchClosedBars, NO_BARS } from "../bots/runner/closedBars";
import { createStore } from "../platform/createStore";
import { onReturn } from "../platform/onReturn";
import { repeat } from "../platform/repeat";

/** How many bars are loaded. */
export const PILOT_HISTORY_BARS = 1000;

const RELOAD_MS = 60_000;

export interface LoadedBars extends ClosedBars {
  /** "unavailable" after a failed load, which leaves the bars that were there. */
  status: "loading" | "ready" | "unavailable";
}

/** Keeps the newest closed bars of one market current. */
export function createBarLoader(symbol: string, timeframe: EngineTimeframe) {
  const state = createStore<LoadedBars>({ status: "loading", ...NO_BARS });
  let isFed = true;
  let stop = () => {};

  async function load(signal: AbortSignal): Promise<number | null> {
    const closed = isFed
      ? await fetchClosedBars(symbol, timeframe, PILOT_HISTORY_BARS, signal)
      : null;
    if (signal.aborted) return null;
    const status = closed && closed.bars.length >= 2 ? "ready" : "unavailable";
    state.set({ ...(closed ?? state.get()), status });
    return RELOAD_MS;
  }

  function reload(): void {
    stop();
    stop = repeat(load);
  }

  /** Until the given operation is called. Only the broker's own feed has bars. */
  function follow(hasBrokerFeed: boolean): () => void {
    isFed = hasBrokerFeed;
    reload();
    const stopListening = onReturn(reload);
    return () => {
      stopListening();
      stop();
    };
  }

  return { state, reload, follow };
}
