import type {
  PilotGuards,
  PilotRhythm,
  PilotSession,
  PilotSettings,
  SteeringChange,
} from "./pilotSession";
import { clampSteering, steeringChanges } from "./steering";

/** Tells a limit from the parameter of the same name. */
export type StopSettingKey = `rhythm.${keyof PilotRhythm}` | `guards.${keyof PilotGuards}`;

/** What new settings change of a run: first how its engine trades, then when it stops. */
export function settingsChanges(run: PilotSession, next: PilotSettings): SteeringChange[] {
  const steering = clampSteering(run.engine, next.steering);
  const before = stopSettingsOf(run);
  const stopChanges = Object.entries(stopSettingsOf(next))
    .map(([key, to]) => ({ key, from: before[key] ?? "", to }))
    .filter(({ from, to }) => from !== to);
  return [...steeringChanges(run.steering, steering), ...stopChanges];
}

/** As numbers, since that is what a stored change holds. */
function stopSettingsOf({ rhythm, guards }: PilotSettings): Record<string, number> {
  const named = (part: string, settings: PilotRhythm | PilotGuards) =>
    Object.entries(settings).map(([name, value]) => [`${part}.${name}`, Number(value)]);
  return Object.fromEntries([...named("rhythm", rhythm), ...named("guards", guards)]);
}
