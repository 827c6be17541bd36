import type { EngineId } from "../engine/catalog";
import { walkBars } from "../engine/testBars";
import { DEFAULT_GUARDS, DEFAULT_RHYTHM, type PilotSession } from "./pilotSession";
import { type PilotStartInput, startPilot } from "./startPilot";
import { presetSteering } from "./steering";

/** 1,000 hourly bars of gold, in which every engine trades. */
export const PILOT_BARS = walkBars(1000, 11, 0.01);

/** A run of the balanced preset over the newest 900 of these bars. */
export function pilotInput(
  engine: EngineId,
  changes: Partial<PilotStartInput> = {},
): PilotStartInput {
  const { bars = PILOT_BARS, startIndex = 100 } = changes;
  return {
    engine,
    symbol: "XAUUSD",
    timeframe: "H1",
    capitalUsd: 10_000,
    usdToQuote: 1,
    steering: presetSteering(engine, "balanced", bars[startIndex - 1]?.close ?? null, 2),
    rhythm: DEFAULT_RHYTHM,
    guards: DEFAULT_GUARDS,
    startIndex,
    bars,
    ...changes,
  };
}

/** The same about to trade its first bar. */
export function startedPilot(engine: EngineId, changes?: Partial<PilotStartInput>): PilotSession {
  return startPilot(pilotInput(engine, changes));
}
