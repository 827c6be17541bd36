import { createStore, useStore, useStoreValue } from "../../platform/stores/createStore";
import type { VisibleBars } from "./timeWindow";

/** What the drawing last said of its series. Only the parts that show it are drawn again. */
export function createKlineState() {
  const inspected = createStore<{ seriesKey: string; index: number } | null>(null);
  const window = createStore<VisibleBars & { seriesKey: string }>({ ...NOTHING, seriesKey: "" });
  return { inspected, window };
}

export type KlineState = ReturnType<typeof createKlineState>;

const NOTHING: VisibleBars = { from: 0, to: 0, atLatest: true };

export function useVisibleBars(state: KlineState, seriesKey: string): VisibleBars {
  const window = useStore(state.window);
  return window.seriesKey === seriesKey ? window : NOTHING;
}

/** Whether the newest bar is in view. Drawn again only when that changes. */
export function useIsAtLatest({ window }: KlineState, seriesKey: string): boolean {
  return useStoreValue(window, (shown) => shown.seriesKey !== seriesKey || shown.atLatest);
}

/** The index of the bar under the crosshair, else of the newest one; -1 without bars. */
export function useShownBar(state: KlineState, seriesKey: string, count: number): number {
  const inspected = useStore(state.inspected);
  const isCurrent = inspected?.seriesKey === seriesKey && inspected.index < count;
  return isCurrent ? inspected.index : count - 1;
}
