import { useEffect, useState } from "react";
import { createStore, useStore } from "../platform/createStore";
import { repeat } from "../platform/repeat";
import { fetchRegimes, type RegimeReading } from "./regimeReadings";

const AFTER_SUCCESS_MS = 300_000;
const AFTER_FAILURE_MS = 60_000;
const TIMEOUT_MS = 60_000;

export type SymbolRegimeState =
  | { status: "unavailable" }
  | { status: "loading" }
  /** `failed`: the latest request failed, so the reading is an earlier one. */
  | { status: "ready"; entry: RegimeReading; failed: boolean };

interface Readings {
  symbols: RegimeReading[] | null;
  failed: boolean;
}

/** One symbol's market regime, kept current while `enabled`. */
export function useSymbolRegime(symbol: string, enabled: boolean): SymbolRegimeState {
  const [poll] = useState(createRegimePoll);
  useEffect(() => (enabled ? poll.start() : undefined), [enabled, poll]);
  const readings = useStore(poll.readings);
  return enabled ? regimeOf(readings, symbol) : { status: "unavailable" };
}

export function createRegimePoll() {
  const readings = createStore<Readings>({ symbols: null, failed: false });
  const start = () =>
    repeat(async (signal) => {
      const doc = await fetchRegimes({ signal, timeoutMs: TIMEOUT_MS });
      if (signal.aborted) return 0;
      readings.set(
        doc.ok ? { symbols: doc.symbols, failed: false } : { ...readings.get(), failed: true },
      );
      return doc.ok ? AFTER_SUCCESS_MS : AFTER_FAILURE_MS;
    });
  return { readings, start };
}

export function regimeOf({ symbols, failed }: Readings, symbol: string): SymbolRegimeState {
  if (!symbols && !failed) return { status: "loading" };
  const entry = symbols?.find((reading) => reading.symbol === symbol);
  return entry ? { status: "ready", entry, failed } : { status: "unavailable" };
}
