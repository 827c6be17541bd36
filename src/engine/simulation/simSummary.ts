import type { PriceBar } from "../../market/bars/candle";
import { BAR_SECONDS } from "../../market/bars/timeframes";
import { brokerToUtc, type ClockOffset, utcMsToBroker } from "../../market/clock/brokerClock";
import { restAt } from "../../market/clock/marketHours";
import type { EngineTimeframe } from "../engineTimeframe";
import { gridLevels } from "../grid";
import type { SimBotInput, SimCheckpoint } from "./simCheckpoint";
import { fillViews, readPast, type SimPast, type SummaryFill } from "./simPast";
import type { SimTerms } from "./simTerms";
import { type SimResult, sumUp } from "./sumUp";

/** What a simulation shows: money in USD on the bot's capital, times in UTC seconds. */
export interface SimSummary extends SimResult, BotPast {
  timeframe: EngineTimeframe;
  /** No bar has closed since the bot's creation. */
  waiting: boolean;
  nextBarCloseUtc: number | null;
  startedUtc: number | null;
  lastBarCloseUtc: number | null;
  /** What open positions are valued at: the live quote, else the last bar's close. */
  markPrice: number | null;
  markFromQuote: boolean;
  gridRange: [lower: number, upper: number] | null;
  gridTooTight: boolean;
  gap: boolean;
  stopped: boolean;
}

/** The part that no new price changes. */
interface BotPast extends SimPast {
  /** Oldest first. */
  fills: SummaryFill[];
}

interface SummaryInput {
  bot: SimBotInput;
  bars: PriceBar[];
  offset: ClockOffset;
  quote: { price: number } | null;
  nowMs: number;
}

export function summarize(
  checkpoint: SimCheckpoint,
  { bot, bars, offset, quote, nowMs }: SummaryInput,
  creationBar: number,
): SimSummary {
  const { state, stopped, firstLiveBar, timeframe } = checkpoint;
  const levels = gridLevels(state);
  const lower = levels?.[0];
  const upper = levels?.at(-1);
  const span = BAR_SECONDS[timeframe];
  const toUtc = (brokerSec: number) => brokerToUtc(brokerSec, offset);
  const tradesFromMs = restAt(bot.symbol, nowMs)?.endMs ?? nowMs;
  const lastBar = firstLiveBar === null ? null : state.lastBarTime;
  const formingBar = Math.max(
    creationBar,
    Math.floor(utcMsToBroker(tradesFromMs, offset) / span) * span,
    // The device's clock may be slow.
    (lastBar ?? 0) + span,
  );
  const terms: SimTerms = {
    baseQuote: state.investmentQuote,
    capitalUsd: bot.investmentUsd,
    toUtc,
    toCurveUtc: (barTime) => toUtc(barTime + span),
    chargesEntry: true,
  };

  const markFromQuote = !stopped && quote !== null && quote.price > 0;
  const lastClose = bars.find((bar) => bar.time === lastBar)?.close ?? state.last;
  const mark = markFromQuote ? quote.price : lastBar === null ? null : lastClose;

  return {
    timeframe,
    waiting: firstLiveBar === null && !stopped,
    nextBarCloseUtc: stopped ? null : toUtc(formingBar + span),
    startedUtc: firstLiveBar === null ? null : toUtc(firstLiveBar),
    lastBarCloseUtc: lastBar === null ? null : toUtc(lastBar + span),
    markPrice: mark,
    markFromQuote,
    ...sumUp(state, mark, terms),
    gridRange: lower === undefined || upper === undefined ? null : [lower, upper],
    gridTooTight: levels?.length === 0,
    ...pastOf(checkpoint, bot, offset, terms),
    gap: checkpoint.gap,
    stopped,
  };
}

const known = new WeakMap<
  SimCheckpoint,
  { bot: SimBotInput; offset: ClockOffset; past: BotPast }
>();

/** Made once for a checkpoint: it serves every price after it. */
function pastOf(
  checkpoint: SimCheckpoint,
  bot: SimBotInput,
  offset: ClockOffset,
  terms: SimTerms,
): BotPast {
  const last = known.get(checkpoint);
  if (last?.bot === bot && last.offset === offset) return last.past;
  const { state } = checkpoint;
  const past = { ...readPast(state, terms), fills: fillViews(state, terms) };
  known.set(checkpoint, { bot, offset, past });
  return past;
}
