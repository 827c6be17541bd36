import type { PilotEvent, PilotLogEntry, PilotSession } from "./pilotSession";

const KEPT_ENTRIES = 100;

/** The close of a run's newest bar: steering happens there. */
export function checkpointOf({ state, mark, barSeconds }: PilotSession) {
  return { price: state.last ?? mark.price, time: (state.lastBarTime ?? 0) + barSeconds };
}

/** A run's result at the close of its newest bar, in percent. */
export function returnPctOf({ lastEquity, baseQuote }: PilotSession): number {
  return ((lastEquity - baseQuote) / baseQuote) * 100;
}

export function pushLog(session: PilotSession, { kind, ...details }: PilotEvent): void {
  const { time, price } = checkpointOf(session);
  const seq = (session.log.at(-1)?.seq ?? 0) + 1;
  const entry = { kind, time, price, returnPct: returnPctOf(session), ...details, seq };
  session.log = [...session.log, entry as PilotLogEntry].slice(-KEPT_ENTRIES);
}
