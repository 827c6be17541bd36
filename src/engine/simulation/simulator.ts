import type { PriceBar } from "../../market/bars/candle";
import { BAR_SECONDS } from "../../market/bars/timeframes";
import { type ClockOffset, utcMsToBroker } from "../../market/clock/brokerClock";
import { closeAll } from "../closeAll";
import type { EngineTimeframe } from "../engineTimeframe";
import { stepBar } from "../stepBar";
import { warmUp } from "../warmUp";
import { type BotEvent, type BotTimeline, botTimeline } from "./botTimeline";
import {
  matchingCheckpoint,
  newCheckpoint,
  type SimBotInput,
  type SimCheckpoint,
} from "./simCheckpoint";
import { type SimSummary, summarize } from "./simSummary";

export interface SimulationInput {
  bot: SimBotInput;
  /** Closed bars, oldest first. */
  bars: PriceBar[];
  /** Other bars that the bot lived through are out of reach. */
  gap?: boolean;
  timeframe: EngineTimeframe;
  offset: ClockOffset;
  usdToQuote: number;
  events: BotEvent[];
  /** One that doesn't belong to the bot as it is now counts as none. */
  checkpoint: SimCheckpoint | null;
  quote: { price: number } | null;
  nowMs: number;
}

export interface Simulation {
  summary: SimSummary;
  /** The given checkpoint itself when there was nothing to add to it. */
  checkpoint: SimCheckpoint;
}

/** Runs a bot over the bars closed since its checkpoint, or since its creation. */
export function simulateBot(input: SimulationInput): Simulation {
  const { bot, bars, timeframe, offset } = input;
  const span = BAR_SECONDS[timeframe];
  const creationBar = Math.floor(utcMsToBroker(bot.createdAtMs, offset) / span) * span;
  const timeline = botTimeline(input.events, offset);
  const stored = matchingCheckpoint(input.checkpoint, bot, timeframe);

  if (stored && !hasWork(stored, bars, timeline)) {
    return { summary: summarize(stored, input, creationBar), checkpoint: stored };
  }

  const checkpoint = stored ? resumeRun(stored, bars) : startRun(input, creationBar);
  if (input.gap) checkpoint.gap = true;
  advance(checkpoint, input, creationBar, timeline);
  return { summary: summarize(checkpoint, input, creationBar), checkpoint };
}

function hasWork({ state, stopped }: SimCheckpoint, bars: PriceBar[], { stopAt }: BotTimeline) {
  return !stopped && (stopAt !== null || isAfter(bars[bars.length - 1], state.lastBarTime));
}

function resumeRun(stored: SimCheckpoint, bars: PriceBar[]): SimCheckpoint {
  const checkpoint: SimCheckpoint = JSON.parse(JSON.stringify(stored));
  // A complete history overlaps the bars already stepped.
  if (isAfter(bars[0], checkpoint.state.lastBarTime)) checkpoint.gap = true;
  return checkpoint;
}

function startRun({ bot, bars, timeframe, usdToQuote }: SimulationInput, creationBar: number) {
  const checkpoint = newCheckpoint(bot, timeframe, usdToQuote);
  checkpoint.gap = isAfter(bars[0], creationBar);
  warmUp(
    checkpoint.state,
    bars.filter((bar) => bar.time < creationBar),
  );
  return checkpoint;
}

/** Steps the new bars since the bot's creation, each traded or not by the bot's state at its close. */
function advance(
  checkpoint: SimCheckpoint,
  { bars, timeframe, quote }: SimulationInput,
  creationBar: number,
  { stopAt, isPausedAt }: BotTimeline,
): void {
  const { state } = checkpoint;
  for (const bar of bars) {
    if (bar.time < creationBar || !isAfter(bar, state.lastBarTime)) continue;
    const fillTime = bar.time + BAR_SECONDS[timeframe];
    if (stopAt !== null && stopAt < fillTime) {
      stop(checkpoint, bar.open, stopAt);
      return;
    }
    checkpoint.firstLiveBar ??= bar.time;
    stepBar(state, bar, { trading: !isPausedAt(fillTime), recordEquity: true, fillTime });
  }

  const price = quote?.price ?? bars.find((bar) => bar.time === state.lastBarTime)?.close;
  if (stopAt !== null && price !== undefined) stop(checkpoint, price, stopAt);
}

function stop(checkpoint: SimCheckpoint, price: number, time: number): void {
  closeAll(checkpoint.state, price, time);
  checkpoint.stopped = true;
}

function isAfter(bar: PriceBar | undefined, time: number | null): boolean {
  return bar !== undefined && (time === null || bar.time > time);
}
