import { readPast, type SummaryOrder, type SummaryTrade } from "../engine/simulation/simPast";
import type { SimTerms } from "../engine/simulation/simTerms";
import { type SimPosition, sumUp } from "../engine/simulation/sumUp";
import { returnPctOf } from "./pilotLog";
import type { PilotSession } from "./pilotSession";

/** What a practice run shows: money in USD on the user's capital, times in UTC seconds. */
export interface PilotReadout {
  /** The newest bar's close. */
  price: number | null;
  returnPct: number;
  returnUsd: number;
  realizedUsd: number;
  /** What isn't realized, entry costs included. */
  floatingUsd: number;
  maxDrawdownPct: number;
  tradeCount: number;
  /** Null below two trades. */
  winRatePct: number | null;
  exposureUsedPct: number;
  /** Null when the rhythm counts no bars. */
  barsToCheckpoint: number | null;
  /** Their results are told without entry costs. */
  positions: SimPosition[];
  orders: SummaryOrder[];
  /** Newest first. */
  trades: SummaryTrade[];
  /** Result in percent by the bar's open, oldest first. */
  equity: [utcSec: number, pct: number][];
}

export function pilotView(
  session: PilotSession,
  toUtc: (brokerSec: number) => number,
): PilotReadout {
  const { state, rhythm, mark, baseQuote, capitalUsd } = session;
  const terms: SimTerms = {
    baseQuote,
    capitalUsd,
    toUtc,
    toCurveUtc: toUtc,
    chargesEntry: false,
  };
  const result = sumUp(state, state.last, terms);
  const { recentTrades, orders, equity } = readPast(state, terms);
  return {
    price: state.last,
    // As in the log: the result in cents would give another second decimal now and then.
    returnPct: returnPctOf(session),
    returnUsd: result.cumulativeUsd,
    realizedUsd: result.realizedUsd,
    floatingUsd: result.floatingUsd,
    maxDrawdownPct: result.maxDrawdownPct,
    tradeCount: result.trades,
    winRatePct: result.winRatePct,
    exposureUsedPct: result.exposurePct,
    barsToCheckpoint: rhythm.everyBars > 0 ? Math.max(0, rhythm.everyBars - mark.bars) : null,
    positions: result.positions,
    orders,
    trades: recentTrades,
    equity,
  };
}
