import type { PriceBar } from "../market/candle";
import type { PilotSession } from "./pilotSession";
import type { PilotResumeInput } from "./resteerPilot";
import type { PilotStartInput } from "./startPilot";

/** Bars a second. */
export const PILOT_SPEEDS = [1, 4, 12, 40] as const;
export type PilotSpeed = (typeof PILOT_SPEEDS)[number];

/** A market's closed bars, as far as they are loaded. */
export interface PilotBarHistory {
  /** "unavailable" after a failed load, which leaves the bars that were there. */
  status: "loading" | "ready" | "unavailable";
  /** Oldest first. */
  bars: PriceBar[];
  /** From the broker's clock. */
  toUtc(brokerSec: number): number;
  /** Asks again at once. */
  reload(): void;
}

/** What a page sees and does of an engine's practice run. */
export interface PilotPlayer {
  /** A new record whenever the run has moved. */
  session: PilotSession | null;
  history: PilotBarHistory;
  /** Bars are missing between the run's last and the oldest loaded. */
  gap: boolean;
  speed: PilotSpeed;
  setSpeed(speed: PilotSpeed): void;
  /** Over the loaded bars; with fewer than two nothing happens. */
  start(input: Omit<PilotStartInput, "bars">): void;
  pause(): void;
  /** Nothing happens with a steering that can't run. */
  resume(input: PilotResumeInput): void;
  skipToCheckpoint(): void;
  /** The only way to remove a run. */
  end(): void;
}
