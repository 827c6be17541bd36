import { useEffect, useEffectEvent, useState } from "react";
import type { EngineId } from "../engine/catalog";
import { useStore } from "../platform/stores/createStore";
import { hasWork, isCutOff, PilotRun, TICK_MS } from "./PilotRun";
import type { PilotSession } from "./pilotSession";
import type { PilotResumeInput } from "./resteerPilot";
import type { PilotStartInput } from "./startPilot";
import { type PilotBarHistory, useMt4Bars } from "./useMt4Bars";

/** Bars a second. */
export const PILOT_SPEEDS = [1, 4, 12, 40] as const;
type PilotSpeed = (typeof PILOT_SPEEDS)[number];

/** What a page sees and does of an engine's practice run. */
export interface PilotPlayer {
  /** A new record after each change; its log, steering, rhythm and limits stay the same until then. */
  session: PilotSession | null;
  history: PilotBarHistory;
  /** Bars are missing between the run's last and the oldest loaded. */
  gap: boolean;
  speed: PilotSpeed;
  setSpeed(speed: PilotSpeed): void;
  /** Over the loaded bars. */
  start(input: Omit<PilotStartInput, "bars">): void;
  pause(): void;
  resume(input: PilotResumeInput): void;
  skipToCheckpoint(): void;
  /** The only way to remove a run. */
  end(): void;
}

/**
 * Plays an engine's run as long as the page is open, but not while the page for another one is drawn
 * (`isLeft`), which has to be mounted anew. Without a run the setup's market is loaded.
 */
export function usePilotSession(
  engine: EngineId,
  setup: Pick<PilotSession, "symbol" | "timeframe">,
  isLeft: boolean,
): PilotPlayer {
  const [run] = useState(() => new PilotRun(engine));
  const session = useStore(run.session);
  const { symbol, timeframe } = session ?? setup;
  const history = useMt4Bars(symbol, timeframe);
  const [speed, setSpeed] = useState<PilotSpeed>(4);
  const { bars } = history;

  useEffect(() => run.open(), [run]);

  // Each step is drawn at once, before what the user has picked instead.
  const isMoving = !isLeft && session !== null && hasWork(session, bars);
  const tick = useEffectEvent(() => run.tick(bars, speed));
  useEffect(() => {
    if (!isMoving) return;
    // At once: what has closed comes before whatever the user presses next.
    tick();
    const timer = setInterval(() => tick(), TICK_MS);
    return () => clearInterval(timer);
  }, [isMoving]);

  return {
    session,
    history,
    gap: session !== null && isCutOff(session, bars),
    speed,
    setSpeed,
    start: (input) => run.start({ ...input, bars }),
    pause: () => run.pause(),
    resume: (input) => run.resume(input, bars),
    skipToCheckpoint: () => run.skipToCheckpoint(bars),
    end: () => run.end(),
  };
}
