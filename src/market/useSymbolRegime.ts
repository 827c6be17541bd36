import { useEffect, useState } from "react";
import { useStore } from "../platform/createStore";
import { createRegimePoll, type LiveRegimesState } from "./createRegimePoll";
import type { RegimeReading } from "./regimeReadings";

export type SymbolRegimeState =
  | { status: "unavailable" }
  | { status: "loading" }
  /** `failed`: the latest request failed, so the reading is an earlier one. */
  | { status: "ready"; entry: RegimeReading; failed: boolean };

/** One symbol's market regime, kept current while `enabled`. */
export function useSymbolRegime(symbol: string, enabled: boolean): SymbolRegimeState {
  const [poll] = useState(createRegimePoll);
  useEffect(() => (enabled ? poll.start() : undefined), [enabled, poll]);
  const regimes = useStore(poll.state);
  return enabled ? regimeOf(regimes, symbol) : { status: "unavailable" };
}

export function regimeOf(regimes: LiveRegimesState, symbol: string): SymbolRegimeState {
  if (regimes.status === "loading") return regimes;
  const entry = regimes.status === "ready" && regimes.readings.get(symbol);
  return entry ? { status: "ready", entry, failed: regimes.failed } : { status: "unavailable" };
}
