import { closeAll } from "../engine/closeAll";
import { resteer } from "../engine/resteer";
import { equityQuote, type PositionSide } from "../engine/state";
import type { PriceBar } from "../market/bars/candle";
import { copyStopSettings } from "./checkpoints";
import { checkpointOf, pushLog } from "./pilotLog";
import type { PilotSession, PilotSettings, ResumeMode, SteeringChange } from "./pilotSession";
import { settingsChanges } from "./settingsChanges";
import { clampSteering, engineParams, steeringProblem } from "./steering";

export interface PilotResumeInput extends PilotSettings {
  mode: ResumeMode;
  /** Opens a position on this side at once; only for engines with a direction. */
  entry?: PositionSide;
}

/**
 * Lets a paused run go on with new settings, which hold from the checkpoint's price. Throws a short
 * code for a steering that can't run, and then changes nothing.
 */
export function resteerPilot(
  session: PilotSession,
  input: PilotResumeInput,
  bars: PriceBar[],
): SteeringChange[] {
  const { engine, symbol, state, baseQuote } = session;
  const { mode, entry } = input;
  const steering = clampSteering(engine, input.steering);
  if (steeringProblem(engine, steering, symbol)) throw new Error("pilot_bad_steering");

  const rhythm = copyStopSettings(input.rhythm);
  const guards = copyStopSettings(input.guards);
  const changes = settingsChanges(session, { steering, rhythm, guards });
  const { price, time } = checkpointOf(session);
  if (mode === "flat") closeAll(state, price, time);
  resteer(state, {
    params: engineParams(engine, steering),
    investmentQuote: (baseQuote * steering.exposurePct) / 100,
    price,
    time,
    seen: bars.filter((bar) => bar.time <= (state.lastBarTime ?? 0)),
    entry,
  });

  const equity = equityQuote(state, price);
  Object.assign(session, {
    steering,
    rhythm,
    guards,
    status: "running",
    reason: null,
    mark: { bars: 0, equity, price },
    lastEquity: equity,
  } satisfies Partial<PilotSession>);
  pushLog(session, { kind: "resume", changes, mode, entry });
  return changes;
}
