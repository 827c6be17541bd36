import { roundTo } from "../../platform/roundTo";
import { equityQuote, lotResult, type SimState } from "../state";
import { moneyScale, type SimTerms, sizeScale } from "./simTerms";

/** An open position of a simulation. */
export interface SimPosition {
  id: number | string;
  direction: "long" | "short";
  /** Units of the symbol. */
  qty: number;
  entryPrice: number;
  /** What it is valued at. */
  markPrice: number;
  /** Open result after the entry fee. */
  pnlUsd: number;
  /** UTC seconds. */
  openedUtc: number;
}

/** What a simulation has come to, in USD and in percent of its base, the result rounded as it is written. */
export interface SimResult {
  cumulativeUsd: number;
  cumulativePct: number;
  realizedUsd: number;
  floatingUsd: number;
  maxDrawdownPct: number;
  trades: number;
  /** Null below two trades. */
  winRatePct: number | null;
  /** The share of the base that open positions take. */
  exposurePct: number;
  positions: SimPosition[];
}

/** What is realized, what floats and both together: rounded so that they add up where they are shown. */
export function inCents(realized: number, floating: number) {
  const realizedUsd = roundTo(realized, 2);
  const floatingUsd = roundTo(floating, 2);
  return { cumulativeUsd: roundTo(realizedUsd + floatingUsd, 2), realizedUsd, floatingUsd };
}

/** Values a simulation at a price; without one only its cash counts. */
export function sumUp(state: SimState, mark: number | null, terms: SimTerms): SimResult {
  const { lots, tradeCount } = state;
  const { baseQuote, capitalUsd, toUtc, chargesEntry } = terms;
  const money = moneyScale(terms);
  const size = sizeScale(terms);
  const result = (mark === null ? state.cash : equityQuote(state, mark)) - baseQuote;
  const usd = inCents(state.realizedQuote * money, (result - state.realizedQuote) * money);
  const held = lots.reduce((sum, lot) => sum + lot.qty * (mark ?? 0), 0);
  return {
    ...usd,
    cumulativePct: capitalUsd > 0 ? roundTo((usd.cumulativeUsd / capitalUsd) * 100, 2) : 0,
    maxDrawdownPct: state.maxDrawdownPct,
    trades: tradeCount,
    winRatePct: tradeCount < 2 ? null : (state.wins / tradeCount) * 100,
    exposurePct: (held / baseQuote) * 100,
    positions: lots.map((lot) => ({
      id: lot.id,
      direction: lot.side,
      qty: lot.qty * size,
      entryPrice: lot.entry,
      markPrice: mark ?? lot.entry,
      pnlUsd: (lotResult(lot, mark ?? lot.entry) - (chargesEntry ? lot.entryFee : 0)) * money,
      openedUtc: toUtc(lot.opened),
    })),
  };
}
