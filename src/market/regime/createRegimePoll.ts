import { keepCurrent } from "../../platform/requests/keepCurrent";
import { createStore } from "../../platform/stores/createStore";
import { fetchRegimes, type RegimeReadings } from "./regimeReadings";

const TIMEOUT_MS = 60_000;
const REFRESH_MS = 300_000;
const RETRY_MS = 60_000;

export type LiveRegimesState =
  | { status: "loading" }
  /** `failed`: the latest request failed, so the readings are earlier ones. */
  | { status: "ready"; readings: RegimeReadings; failed: boolean }
  | { status: "error" };

/** Keeps the site's regime readings current. */
export function createRegimePoll() {
  const state = createStore<LiveRegimesState>({ status: "loading" });
  const start = () =>
    keepCurrent(async (signal) => {
      const readings = await fetchRegimes({ signal, timeoutMs: TIMEOUT_MS });
      if (signal.aborted) return null;
      const held = state.get();
      if (readings) state.set({ status: "ready", readings, failed: false });
      else state.set(held.status === "ready" ? { ...held, failed: true } : { status: "error" });
      return readings ? REFRESH_MS : RETRY_MS;
    }).stop;
  return { state, start };
}
