import type { LiveRegimesState } from "./createRegimePoll";
import type { RegimeReading } from "./regimeReadings";
import { useLiveRegimes } from "./useLiveRegimes";

export type SymbolRegimeState =
  | { status: "unavailable" }
  | { status: "loading" }
  /** `failed`: the latest request failed, so the reading is an earlier one. */
  | { status: "ready"; entry: RegimeReading; failed: boolean };

/** One symbol's market regime, kept current while `enabled`. */
export function useSymbolRegime(symbol: string, enabled: boolean): SymbolRegimeState {
  const regimes = useLiveRegimes(enabled);
  return enabled ? regimeOf(regimes, symbol) : { status: "unavailable" };
}

export function regimeOf(regimes: LiveRegimesState, symbol: string): SymbolRegimeState {
  if (regimes.status === "loading") return regimes;
  const entry = regimes.status === "ready" && regimes.readings.get(symbol);
  return entry ? { status: "ready", entry, failed: regimes.failed } : { status: "unavailable" };
}
