import { brokerToUtc, type ClockOffset, utcMsToBroker } from "../../market/brokerClock";
import type { PriceBar } from "../../market/candle";
import { BAR_SECONDS } from "../../market/timeframes";
import type { SimPosition } from "../botRecords";
import type { EngineTimeframe } from "../engine/engineTimeframe";
import { equityQuote, lotResult } from "../engine/state";
import { SIM_NOTIONAL_USD, type SimBotInput, type SimCheckpoint } from "./simCheckpoint";
import { pastOf, type SimPast } from "./simPast";

/** What a simulation shows: money in USD on the bot's capital, times in UTC seconds. */
export interface SimSummary extends SimPast {
  timeframe: EngineTimeframe;
  /** No bar has closed since the bot's creation. */
  waiting: boolean;
  nextBarCloseUtc: number | null;
  startedUtc: number | null;
  lastBarCloseUtc: number | null;
  /** What open positions are valued at: the live quote, else the last bar's close. */
  markPrice: number | null;
  markFromQuote: boolean;
  cumulativeUsd: number;
  cumulativePct: number;
  realizedUsd: number;
  floatingUsd: number;
  maxDrawdownPct: number;
  trades: number;
  winRatePct: number | null;
  exposurePct: number;
  positions: SimPosition[];
  gridRange: [lower: number, upper: number] | null;
  gridTooTight: boolean;
  gap: boolean;
  stopped: boolean;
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
  const { investmentQuote, lots, tradeCount } = state;
  const { levels } = state.memory;
  const lower = levels?.[0];
  const upper = levels?.[levels.length - 1];
  const span = BAR_SECONDS[timeframe];
  const money = bot.investmentUsd / investmentQuote;
  const size = bot.investmentUsd / SIM_NOTIONAL_USD;
  const toUtc = (brokerSec: number) => brokerToUtc(brokerSec, offset);
  const formingBar = Math.floor(utcMsToBroker(nowMs, offset) / span) * span;

  const lastBar = firstLiveBar === null ? null : state.lastBarTime;
  const markFromQuote = !stopped && quote !== null && quote.price > 0;
  const lastClose = bars.find((bar) => bar.time === lastBar)?.close ?? state.last;
  const mark = markFromQuote ? quote.price : lastBar === null ? null : lastClose;
  const result = (mark === null ? state.cash : equityQuote(state, mark)) - investmentQuote;
  const held = lots.reduce((sum, lot) => sum + lot.qty * (mark ?? 0), 0);

  return {
    timeframe,
    waiting: firstLiveBar === null && !stopped,
    nextBarCloseUtc: stopped ? null : toUtc(Math.max(creationBar, formingBar) + span),
    startedUtc: firstLiveBar === null ? null : toUtc(firstLiveBar),
    lastBarCloseUtc: lastBar === null ? null : toUtc(lastBar + span),
    markPrice: mark,
    markFromQuote,
    cumulativeUsd: result * money,
    cumulativePct: (result / investmentQuote) * 100,
    realizedUsd: state.realizedQuote * money,
    floatingUsd: (result - state.realizedQuote) * money,
    maxDrawdownPct: state.maxDrawdownPct,
    trades: tradeCount,
    winRatePct: tradeCount < 2 ? null : (state.wins / tradeCount) * 100,
    exposurePct: (held / investmentQuote) * 100,
    positions: lots.map((lot) => ({
      id: lot.id,
      direction: lot.side,
      qty: lot.qty * size,
      entryPrice: lot.entry,
      markPrice: mark ?? lot.entry,
      pnlUsd: (lotResult(lot, mark ?? lot.entry) - lot.entryFee) * money,
      openedUtc: toUtc(lot.opened),
    })),
    gridRange: lower === undefined || upper === undefined ? null : [lower, upper],
    gridTooTight: levels?.length === 0,
    ...pastOf(checkpoint, bot, offset),
    gap: checkpoint.gap,
    stopped,
  };
}
