import type { EngineId } from "../engine/catalog";
import type { PriceBar } from "../market/bars/candle";
import { isRecent } from "../platform/isRecent";
import { parseJson } from "../platform/requests/requestJson";
import { browserStore } from "../platform/stores/browserStore";
import { createStore } from "../platform/stores/createStore";
import { advancePilot, pausePilot } from "./advancePilot";
import { asPilotSession } from "./asPilotSession";
import type { PilotSession } from "./pilotSession";
import { type PilotResumeInput, resteerPilot } from "./resteerPilot";
import { type PilotStartInput, startPilot } from "./startPilot";

const PILOT_STORAGE_PREFIX = "halvoquin_pilot_v1:";
const SAVE_MS = 5000;

export const TICK_MS = 200;

/** An engine's stored run. */
export function readPilotSession(engine: EngineId): PilotSession | null {
  return asPilotSession(engine, parseJson(browserStore.get(PILOT_STORAGE_PREFIX + engine)));
}

/** Plays an engine's practice run for a page, and stores it on the way. */
export class PilotRun {
  /** Holds a new record after each change. */
  readonly session = createStore<PilotSession | null>(null);
  private readonly key: string;
  private storedText: string | null = null;
  private savedAtMs = 0;
  /** Bars that the replay may trade by now, with fractions. */
  private budget = 0;
  /** The bar after which others are missing, once the user has gone on over the gap. */
  private passedGap: number | null = null;

  constructor(private readonly engine: EngineId) {
    this.key = PILOT_STORAGE_PREFIX + engine;
    this.read();
  }

  /** Nothing happens with less than two bars, or with a steering that can't run. */
  start(input: PilotStartInput): void {
    const session = unlessRefused(() => startPilot(input));
    if (!session) return;
    this.budget = 0;
    this.keep(session);
  }

  pause(): void {
    const session = this.copy();
    if (!session) return;
    pausePilot(session);
    this.keep(session);
  }

  /** Nothing happens with a steering that can't run. */
  resume(input: PilotResumeInput, bars: PriceBar[]): void {
    const session = this.copy();
    if (session?.status !== "paused") return;
    const { reason, state } = session;
    if (!unlessRefused(() => resteerPilot(session, input, bars))) return;
    if (reason === "gap") this.passedGap = state.lastBarTime;
    this.budget = 0;
    this.keep(session);
  }

  skipToCheckpoint(bars: PriceBar[]): void {
    const session = this.copy();
    if (session?.status !== "running") return;
    if (!this.stopsAtGap(session, bars)) advancePilot(session, bars);
    this.keep(session);
  }

  end(): void {
    browserStore.remove(this.key);
    this.storedText = null;
    this.session.set(null);
  }

  /** Trades the bars whose time has come; a live run takes every new one at once. */
  tick(bars: PriceBar[], barsPerSecond: number): void {
    const session = this.copy();
    if (!session || !hasWork(session, bars)) return;
    if (this.stopsAtGap(session, bars)) {
      this.keep(session);
      return;
    }
    const { live, log } = session;
    this.budget += (barsPerSecond * TICK_MS) / 1000;
    const allowance = live ? Number.POSITIVE_INFINITY : Math.floor(this.budget);
    if (allowance < 1) return;
    this.budget = live ? 0 : this.budget - allowance;
    advancePilot(session, bars, allowance);
    if (live || session.log !== log) this.keep(session);
    else {
      this.session.set(session);
      if (!isRecent(this.savedAtMs, SAVE_MS)) this.save(browserStore.setLater);
    }
  }

  /** Keeps the run stored when the app or the page is left, until the given operation is called. */
  open(): () => void {
    // When the app restarts, the page before this one stores its run only now.
    if (browserStore.get(this.key) !== this.storedText) this.read();
    const changed = () => {
      if (document.visibilityState === "hidden") this.save();
    };
    document.addEventListener("visibilitychange", changed);
    return () => {
      document.removeEventListener("visibilitychange", changed);
      this.save();
    };
  }

  private read(): void {
    this.storedText = browserStore.get(this.key);
    this.session.set(asPilotSession(this.engine, parseJson(this.storedText)));
  }

  /** Stops a run before missing bars of which the user doesn't know yet. */
  private stopsAtGap(session: PilotSession, bars: PriceBar[]): boolean {
    const isKnown = session.state.lastBarTime === this.passedGap;
    if (session.status === "paused" || isKnown || !isCutOff(session, bars)) return false;
    pausePilot(session, "gap");
    return true;
  }

  private copy(): PilotSession | null {
    const session = this.session.get();
    return session && { ...session };
  }

  private keep(session: PilotSession): void {
    this.session.set(session);
    this.save();
  }

  /** Only ending a run removes it, and what somebody else has removed or replaced stays so. */
  private save(write = browserStore.set): void {
    const session = this.session.get();
    if (!session || browserStore.get(this.key) !== this.storedText) return;
    const text = JSON.stringify(session);
    if (write(this.key, text)) this.storedText = text;
    this.savedAtMs = Date.now();
  }
}

/** Whether there is a bar that the run has to take; one that waits in its replay takes none. */
export function hasWork({ status, live, state }: PilotSession, bars: PriceBar[]): boolean {
  const newest = bars.at(-1)?.time ?? 0;
  return newest > (state.lastBarTime ?? 0) && (status === "running" || live);
}

/** Whether bars are missing between the run's last and the oldest loaded. */
export function isCutOff({ state, barSeconds }: PilotSession, bars: PriceBar[]): boolean {
  const oldest = bars[0]?.time ?? 0;
  return state.lastBarTime !== null && oldest > state.lastBarTime + barSeconds;
}

/** What an operation gives, or null when it refuses its input. */
function unlessRefused<T>(operation: () => T): T | null {
  try {
    return operation();
  } catch {
    return null;
  }
}
