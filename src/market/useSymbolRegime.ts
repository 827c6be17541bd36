import { useEffect, useState } from "react";
import { useStore } from "../platform/createStore";
import { createRegimePoll, type LiveRegimesState } from "./createRegimePoll";
import type { RegimeDoc, RegimeReading } from "./regimeReadings";

export type SymbolRegimeState =
  | { status: "unavailable" }
  | { status: "loading" }
  /** `failed`: the latest request failed, so the reading is an earlier one. */
  | { status: "ready"; entry: RegimeReading; failed: boolean };

export const soonerAfterFailure = (doc: RegimeDoc) => (doc.ok ? 300_000 : 60_000);

/** One symbol's market regime, kept current while `enabled`. */
export function useSymbolRegime(symbol: string, enabled: boolean): SymbolRegimeState {
  const [poll] = useState(() => createRegimePoll(soonerAfterFailure));
  useEffect(() => (enabled ? poll.start() : undefined), [enabled, poll]);
  const regimes = useStore(poll.state);
  return enabled ? regimeOf(regimes, symbol) : { status: "unavailable" };
}

export function regimeOf(regimes: LiveRegimesState, symbol: string): SymbolRegimeState {
  if (regimes.status === "loading") return regimes;
  const entry = regimes.status === "ready" && regimes.readings.get(symbol);
  return entry ? { status: "ready", entry, failed: regimes.failed } : { status: "unavailable" };
}
