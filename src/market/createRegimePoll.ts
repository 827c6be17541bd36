import { createStore } from "../platform/createStore";
import { repeat } from "../platform/repeat";
import { fetchRegimes, type RegimeDoc, type RegimeReadings } from "./regimeReadings";

const TIMEOUT_MS = 60_000;

export type LiveRegimesState =
  | { status: "loading" }
  /** `failed`: the latest request failed, so the readings are earlier ones. */
  | { status: "ready"; readings: RegimeReadings; failed: boolean }
  | { status: "error" };

/** Keeps the site's regime readings current; `pauseAfter` an answer says when to ask again, if ever. */
export function createRegimePoll(pauseAfter: (doc: RegimeDoc) => number | null) {
  const state = createStore<LiveRegimesState>({ status: "loading" });
  const start = () =>
    repeat(async (signal) => {
      const doc = await fetchRegimes({ signal, timeoutMs: TIMEOUT_MS });
      if (signal.aborted) return null;
      const held = state.get();
      if (doc.ok) state.set({ status: "ready", readings: doc.readings, failed: false });
      else state.set(held.status === "ready" ? { ...held, failed: true } : { status: "error" });
      return pauseAfter(doc);
    });
  return { state, start };
}
