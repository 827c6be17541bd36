import type { PriceBar } from "../../../market/candle";
import type { PilotSession } from "../../../pilot/pilotSession";

/** How many loaded bars a run has yet to take. */
export function barsAhead({ state }: PilotSession, bars: readonly PriceBar[]): number {
  const last = state.lastBarTime ?? 0;
  return bars.filter(({ time }) => time > last).length;
}
