import type { LiveRegimesState } from "./createRegimePoll";
import type { RegimeReading } from "./regimeReadings";
import { useLiveRegimes } from "./useLiveRegimes";

/** One symbol's market regime as a page has it. */
export type SymbolRegimeState =
  | { status: "loading" | "unavailable"; entry: null }
  /** `failed`: the latest request failed, so the reading is an earlier one. */
  | { status: "ready"; entry: RegimeReading; failed: boolean };

const UNAVAILABLE: SymbolRegimeState = { status: "unavailable", entry: null };

/** One symbol's market regime, kept current while `enabled`. */
export function useSymbolRegime(symbol: string, enabled: boolean): SymbolRegimeState {
  const regimes = useLiveRegimes(enabled);
  return enabled ? regimeOf(regimes, symbol) : UNAVAILABLE;
}

export function regimeOf(regimes: LiveRegimesState, symbol: string): SymbolRegimeState {
  if (regimes.status === "loading") return { status: "loading", entry: null };
  const entry = regimes.status === "ready" && regimes.readings.get(symbol);
  return entry ? { status: "ready", entry, failed: regimes.failed } : UNAVAILABLE;
}
