import type { EngineId, EngineParams } from "../engine/catalog";
import type { EngineTimeframe } from "../engine/engineTimeframe";
import type { PositionSide, SimState } from "../engine/state";

/**
 * A practice run of one engine, stored as JSON, so field names are a format. Money is in the symbol's
 * quote currency, times are seconds on the broker's clock.
 *
 * The engine changes `state` and `mark` in place and replaces everything else, so `log`, `steering`,
 * `rhythm` and `guards` stay the same records until they say something new.
 */
export interface PilotSession {
  v: 1;
  engine: EngineId;
  symbol: string;
  timeframe: EngineTimeframe;
  barSeconds: number;
  capitalUsd: number;
  /** Units of the quote currency for a USD, fixed by the start. */
  usdToQuote: number;
  /** The notional, which every return is measured against. */
  baseQuote: number;
  state: SimState;
  steering: PilotSteering;
  rhythm: PilotRhythm;
  guards: PilotGuards;
  /** Paused is stopped at a checkpoint, waiting for steering. */
  status: "running" | "paused";
  /** Why it is paused. */
  reason: PilotStopReason | null;
  /** It has caught up with the newest bar once; from then on it follows new bars as they close. */
  live: boolean;
  mark: PilotMark;
  /** At the last bar's close. */
  lastEquity: number;
  /** Open time of the first bar that may be traded. */
  startBar: number;
  /** Bars that closed while a live run waited for steering. */
  idleBars: number;
  /** Oldest first. */
  log: PilotLogEntry[];
}

/** What the user decides at a checkpoint: how the engine trades, and when the run stops. */
export type PilotSettings = Pick<PilotSession, "steering" | "rhythm" | "guards">;

/** What the user steers. */
export interface PilotSteering {
  params: EngineParams;
  /** The direction in which the engine may open positions. */
  bias: PilotBias;
  /** Share of the notional from which orders are sized. */
  exposurePct: number;
}

export type PilotBias = PositionSide | "both";

/** When a run stops for steering, counted from its mark. 0 and false turn a setting off. */
export interface PilotRhythm {
  everyBars: number;
  /** A grid stops when the price leaves its range, the others when it has moved `movePct`. */
  onRangeExit: boolean;
  movePct: number;
  onPositionOpened: boolean;
  onTradeClosed: boolean;
  drawdownPct: number;
  gainPct: number;
}

export const DEFAULT_RHYTHM: PilotRhythm = {
  everyBars: 24,
  onRangeExit: true,
  movePct: 1.5,
  onPositionOpened: false,
  onTradeClosed: false,
  drawdownPct: 2,
  gainPct: 0,
};

/** Limits of a whole run, in percent of the notional; 0 turns one off. */
export interface PilotGuards {
  /** At this loss everything is closed. */
  stopLossPct: number;
  takeProfitPct: number;
}

export const DEFAULT_GUARDS: PilotGuards = { stopLossPct: 10, takeProfitPct: 0 };

/** Where the rhythm counts from: the start, or the last time that the run was resumed. */
interface PilotMark {
  /** Traded since. */
  bars: number;
  equity: number;
  price: number;
}

export const STOP_REASONS = [
  "stopLoss",
  "takeProfit",
  "drawdown",
  "rangeExit",
  "move",
  "positionOpened",
  "tradeClosed",
  "gain",
  "bars",
  "manual",
  "gap",
] as const;
export type PilotStopReason = (typeof STOP_REASONS)[number];

/** `time` is the close of a bar, `returnPct` the run's result there; `seq` counts from 1. */
export type PilotLogEntry = PilotEvent & {
  time: number;
  price: number;
  returnPct: number;
  seq: number;
};

export type PilotEvent =
  | { kind: "start" }
  | { kind: "checkpoint"; reason: PilotStopReason }
  | { kind: "resume"; changes: SteeringChange[]; mode: ResumeMode; entry?: PositionSide };

/** Whether open positions stay or are closed first. */
export type ResumeMode = "keep" | "flat";

export interface SteeringChange {
  /** A parameter, "bias", "exposurePct", or a stop setting such as "rhythm.everyBars". */
  key: string;
  /** Empty where there was no value. */
  from: number | string;
  to: number | string;
}
