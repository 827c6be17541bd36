import { type ClosedBars, fetchClosedBars, NO_BARS } from "../bots/device/closedBars";
import type { EngineTimeframe } from "../engine/engineTimeframe";
import { siteNow } from "../market/clock/siteNow";
import { keepCurrent } from "../platform/requests/keepCurrent";
import { createStore } from "../platform/stores/createStore";

/** How many bars are loaded. */
export const PILOT_HISTORY_BARS = 1000;

const RELOAD_MS = 60_000;

export interface LoadedBars extends ClosedBars {
  /**
   * "loading" also after a sleep, as long as nobody knows what closed meanwhile; "unavailable" after a
   * failed load. Both leave the bars that were there.
   */
  status: "loading" | "ready" | "unavailable";
}

/** Keeps the newest closed bars of one market current. */
export function createBarLoader(symbol: string, timeframe: EngineTimeframe) {
  const state = createStore<LoadedBars>({ status: "loading", ...NO_BARS });
  let isFed = true;
  let reload = () => {};

  async function load(signal: AbortSignal): Promise<number | null> {
    const held = state.get();
    if (held.status === "ready" && siteNow() - held.askedMs > 2 * RELOAD_MS) {
      state.set({ ...held, status: "loading" });
    }
    const closed = isFed
      ? await fetchClosedBars(symbol, timeframe, PILOT_HISTORY_BARS, signal)
      : null;
    if (signal.aborted) return null;
    const status = closed && closed.bars.length >= 2 ? "ready" : "unavailable";
    state.set({ ...(closed ?? state.get()), status });
    return RELOAD_MS;
  }

  /** Until the given operation is called. Only the broker's own feed has bars. */
  function follow(hasBrokerFeed: boolean): () => void {
    isFed = hasBrokerFeed;
    const { again, stop } = keepCurrent(load);
    reload = again;
    return stop;
  }

  return { state, reload: () => reload(), follow };
}
