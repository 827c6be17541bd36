import { useEffect, useState } from "react";
import { useStore } from "../platform/createStore";
import { createRegimePoll, type LiveRegimesState } from "./createRegimePoll";
import type { RegimeReading } from "./regimeReadings";

/** A symbol's regime as a page draws it: every part of it may be missing. */
export type RegimeView = Pick<
  RegimeReading,
  "metrics" | "fit" | "best" | "stale" | "computedAtUtc"
> & {
  status: "ok" | "loading" | "unavailable";
  regime: RegimeReading["regime"] | null;
};

const NOTHING = {
  regime: null,
  metrics: null,
  fit: null,
  best: null,
  stale: false,
  computedAtUtc: null,
};
const LOADING: RegimeView = { status: "loading", ...NOTHING };
const UNAVAILABLE: RegimeView = { status: "unavailable", ...NOTHING };

/** The regimes of all symbols, kept current while a page that shows them wants them. */
export function useLiveRegimes(wanted = true): LiveRegimesState {
  const [poll] = useState(createRegimePoll);
  useEffect(() => (wanted ? poll.start() : undefined), [wanted, poll]);
  return useStore(poll.state);
}

export function viewOf(regimes: LiveRegimesState, symbol: string): RegimeView {
  if (regimes.status === "loading") return LOADING;
  return (regimes.status === "ready" && regimes.readings.get(symbol)) || UNAVAILABLE;
}
