import { pushCapped } from "./pushCapped";
import { equityQuote, type SimState } from "./state";

const KEPT_POINTS = 2000;

/** Records what a simulation is worth at the close of its newest bar. */
export function markEquity(state: SimState, time: number, close: number): void {
  const equity = equityQuote(state, close);
  pushCapped(state.equity, [time, equity], KEPT_POINTS);
  state.peakEquity = Math.max(state.peakEquity, equity);
  markDrawdown(state, equity);
}

/** Corrects the newest record after something was traded at that close. */
export function restateEquity(state: SimState, close: number): void {
  const newest = state.equity.at(-1);
  if (!newest || newest[0] !== state.lastBarTime) return;
  newest[1] = equityQuote(state, close);
  markDrawdown(state, newest[1]);
}

function markDrawdown(state: SimState, equity: number): void {
  const drawdown = state.peakEquity > 0 ? (1 - equity / state.peakEquity) * 100 : 0;
  state.maxDrawdownPct = Math.max(state.maxDrawdownPct, drawdown);
}
