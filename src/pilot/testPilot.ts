import type { EngineId } from "../bots/catalog";
import { walkBars } from "../bots/engine/testBars";
import { DEFAULT_GUARDS, DEFAULT_RHYTHM, type PilotSession } from "./pilotSession";
import { type PilotStartInput, startPilot } from "./startPilot";
import { presetSteering } from "./steering";

const START_INDEX = 100;

/** 1,000 hourly bars of gold, in which every engine trades. */
export const PILOT_BARS = walkBars(1000, 11, 0.01);

/** A run of the balanced preset that is about to trade its first bar. */
export function startedPilot(
  engine: EngineId,
  changes: Partial<PilotStartInput> = {},
): PilotSession {
  const { bars = PILOT_BARS, startIndex = START_INDEX } = changes;
  return startPilot({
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
  });
}
