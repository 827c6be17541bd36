/*
 * Feeds bars one by one to a simulated engine and gathers what the report needs. Each step trades
 * on the bar, then values the account at the bar's close and adds to the curves, the daily returns
 * and the bar counts; the result is worked out from these and the simulation state. Bars must come
 * in order of time, and at least one before the result is asked for, as the exposure is divided by
 * their number.
 */
import type { EngineId, EngineParams } from "../../src/engine/catalog";
import { closeAll } from "../../src/engine/closeAll";
import type { EngineTimeframe } from "../../src/engine/engineTimeframe";
import { createSimState, equityQuote, type SimState } from "../../src/engine/state";
import { stepBar } from "../../src/engine/stepBar";
import type { Candle } from "../../src/market/bars/candle";
import { BAR_SECONDS } from "../../src/market/bars/timeframes";
import { roundTo } from "../../src/platform/roundTo";
import { ThinnedCurve } from "./ThinnedCurve";

const DAY = 86_400;
const TRADING_DAYS = 252;
const LISTED_TRADES = 50;

interface BacktestSetup {
  symbol: string;
  engine: EngineId;
  params: EngineParams;
  /** The capital in the symbol's quote currency. */
  investmentQuote: number;
  timeframe: EngineTimeframe;
}

/** Runs an engine over past bars and sums up how it did. */
export class BacktestRun {
  private readonly state: SimState;
  private readonly equity = new ThinnedCurve();
  private readonly drawdown = new ThinnedCurve();
  private readonly dailyReturns: number[] = [];
  /**
   * Equity at the last change of day, from which the next daily return is measured. It starts as
   * the capital.
   */
  private dayEquity: number;
  private gained = 0;
  /**
   * Kept as a positive sum, so that the profit factor is simply gained / lost.
   */
  private lost = 0;
  private firstBar: number | null = null;
  private lastBar = 0;
  private bars = 0;
  private barsHeld = 0;
  private isWipedOut = false;

  constructor(readonly setup: BacktestSetup) {
    this.state = createSimState(setup);
    this.dayEquity = setup.investmentQuote;
  }

  step(bar: Candle): void {
    // After a wipe-out the trading stops, but the curves and bar counts still run to the last bar.
    if (!this.isWipedOut) this.trade(bar);
    const equity = equityQuote(this.state, bar.close);
    // A return is taken at the first bar of a new day, by that bar's close: from 1,000 to 1,050 it
    // is 0.05. The check on bars keeps the very first bar out, as lastBar is still 0 then. Days
    // without bars give no return of their own.
    if (Math.floor(bar.time / DAY) > Math.floor(this.lastBar / DAY) && this.bars > 0) {
      this.dailyReturns.push(equity / this.dayEquity - 1);
      this.dayEquity = equity;
    }
    this.firstBar ??= bar.time;
    this.lastBar = bar.time;
    this.bars += 1;
    // Looks at the lots left after the bar's trades, so a position opened and closed within one
    // bar doesn't count.
    if (this.state.lots.length > 0) this.barsHeld += 1;
    this.equity.add(bar.time, this.pctOf(equity));
    // 0 at the peak and negative below it: 900 after a peak of 1,000 gives -10.
    this.drawdown.add(bar.time, (equity / this.state.peakEquity - 1) * 100);
  }

  private trade(bar: Candle): void {
    const { state } = this;
    // Taken before stepBar and closeAll, so that the trades closed by either are summed below.
    const before = state.tradeCount;
    stepBar(state, bar, { trading: true, recordEquity: true });
    if (equityQuote(state, bar.close) <= 0) {
      closeAll(state, bar.close, bar.time);
      this.isWipedOut = true;
    }
    const closed = state.tradeCount - before;
    // The newest trades stand at the end, so going from 5 to 7 takes the last two. Zero needs its
    // own case, as slice(-0) gives the whole list and would count old trades again.
    for (const { pnlQuote } of closed > 0 ? state.trades.slice(-closed) : []) {
      if (pnlQuote > 0) this.gained += pnlQuote;
      else this.lost -= pnlQuote;
    }
  }

  private pctOf(equity: number): number {
    return (equity / this.setup.investmentQuote - 1) * 100;
  }

  /** The run as the site sends it, its times on the clock that `toClock` leads to. */
  result(toClock: (brokerSec: number) => number) {
    const { state, setup, bars, lastBar } = this;
    const firstBar = this.firstBar ?? lastBar;
    // The length of the last bar is added to the span between the two times: hourly bars from 0 to
    // 82,800 cover 86,400 seconds, which is one day.
    const days = (lastBar + BAR_SECONDS[setup.timeframe] - firstBar) / DAY;
    const growth = 1 + this.pctOf(equityQuote(state, state.last ?? 0)) / 100;
    const { tradeCount, wins, lots } = state;
    // The number of trades includes open lots, while the win rate covers closed trades alone. The
    // annual return compounds the growth to 365 days: 1.1 in 182.5 days gives 1.1 ** 2 - 1, or 21
    // percent. It is null when nothing is left, as a negative base with a fractional power gives
    // NaN.
    const metrics = {
      totalReturnPct: (growth - 1) * 100,
      maxDrawdownPct: Math.min(state.maxDrawdownPct, 100),
      annualReturnPct: growth > 0 ? (growth ** (365 / days) - 1) * 100 : null,
      winRatePct: tradeCount > 0 ? (wins / tradeCount) * 100 : null,
      trades: tradeCount + lots.length,
      profitFactor: this.lost > 0 ? this.gained / this.lost : null,
      sharpe: sharpeOf(this.dailyReturns),
      exposurePct: (this.barsHeld / bars) * 100,
    };
    return {
      symbol: setup.symbol,
      engine: setup.engine,
      timeframe: setup.timeframe,
      period: { firstBar: toClock(firstBar), lastBar: toClock(lastBar), bars, days },
      metrics: mapValues(metrics, (figure) => figure && roundTo(figure, 2)),
      equity: this.equity.points(toClock),
      drawdown: this.drawdown.points(toClock),
      trades: this.trades(toClock),
      params: setup.params,
    };
  }

  /** The newest trades, those that are still open among them. */
  private trades(toClock: (brokerSec: number) => number) {
    const { trades, lots } = this.state;
    // The return is measured on the value at entry: 5 gained on 2 units entered at 100 is 2.5
    // percent.
    const closed = trades.map(({ side, opened, closed, entry, exit, qty, pnlQuote }) => ({
      side,
      opened: toClock(opened),
      closed: toClock(closed),
      entry,
      exit,
      returnPct: roundTo((pnlQuote / (entry * qty)) * 100, 2),
    }));
    const open = lots.map(({ side, opened, entry }) => ({
      side,
      opened: toClock(opened),
      closed: null,
      entry,
      exit: null,
      returnPct: null,
    }));
    // Sorted by opening time, so of 60 trades the 10 that opened first are left out.
    return [...closed, ...open].sort((a, b) => a.opened - b.opened).slice(-LISTED_TRADES);
  }
}

/** The mean of a year's daily returns over their spread; null where they hardly differ. */
function sharpeOf(returns: number[]): number | null {
  const mean = returns.reduce((sum, value) => sum + value, 0) / returns.length;
  const variance = returns.reduce((sum, value) => sum + (value - mean) ** 2, 0) / returns.length;
  // Without returns the variance is NaN, which fails this comparison and so gives null too. A mean
  // of 0.001 over a spread of 0.01 is 0.1 a day, or about 1.59 for the year.
  return variance > 1e-12 ? (mean / Math.sqrt(variance)) * Math.sqrt(TRADING_DAYS) : null;
}

function mapValues<Name extends string, From, To>(
  record: Record<Name, From>,
  change: (value: From) => To,
): Record<Name, To> {
  // Object.fromEntries loses the names from the type, so the cast below puts them back.
  const entries = Object.entries<From>(record).map(([name, value]) => [name, change(value)]);
  return Object.fromEntries(entries) as Record<Name, To>;
}
