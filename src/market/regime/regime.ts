import type { PriceBar } from "../bars/candle";

export const REGIME_TIMEFRAME = "H1";
export const REGIME_BARS = 500;
const REGIME_MIN_BARS = 150;
export const REGIME_LOOKBACK = 120;
export const ATR_PERIOD = 14;
export const CHANNEL_BARS = 48;
/** A breakout counts only on one of the newest bars. */
export const BREAKOUT_RECENT = 3;
const BREAKOUT_MIN_ATR = 0.5;
const TREND_EFFICIENCY = 0.15;
const HIGH_VOLATILITY_RANK = 0.9;

/** The engines that get a fit score; of equal scores the first one's is best. */
export const FIT_ENGINES = ["grid", "dca", "trend", "breakout"] as const;
export type FitEngine = (typeof FIT_ENGINES)[number];
export type FitScores = Record<FitEngine, number>;

export const REGIMES = [
  "breakout",
  "trending_up",
  "trending_down",
  "high_volatility",
  "ranging",
] as const;
export type Regime = (typeof REGIMES)[number];

export interface RegimeMetrics {
  /** How many bars were measured. */
  bars: number;
  /** Over how many of them the net move and the efficiency run. */
  lookback: number;
  netMovePct: number;
  /** How straight the close moved, 0 to 1. */
  efficiency: number;
  /** The average true range in percent of the close. */
  atrPct: number;
  /** How it ranks among all its values, 0 to 1. */
  volatilityRank: number;
  atrVsMedian: number;
  breakout: "up" | "down" | null;
  /** How far beyond the channel the breakout closed, in average true ranges. */
  breakoutAtr: number | null;
}

interface RegimeAnalysis {
  regime: Regime;
  metrics: RegimeMetrics;
  fit: FitScores;
  best: FitEngine;
  /** Open time of the newest bar, seconds on the broker's clock. */
  lastBarTime: number;
}

/** What kind of market the bars show and how well each engine fits it; null with too few bars. */
export function analyseBars(bars: readonly PriceBar[]): RegimeAnalysis | null {
  const clean = cleanBars(bars);
  const metrics = measure(clean);
  const last = clean.at(-1);
  if (!metrics || !last) return null;
  const fit = fitScores(metrics);
  return {
    regime: classify(metrics),
    metrics,
    fit,
    best: bestEngine(fit),
    lastBarTime: last.time,
  };
}

/** The sound bars, one for each time, oldest first. */
export function cleanBars(bars: readonly PriceBar[]): PriceBar[] {
  const sound = bars.filter(
    ({ time, open, high, low, close }) =>
      [time, open, high, low, close].every(Number.isFinite) &&
      Math.min(open, high, low, close) > 0 &&
      high >= low,
  );
  const byTime = new Map(sound.map((bar) => [bar.time, bar]));
  return [...byTime.values()].sort((a, b) => a.time - b.time);
}

/** Wilder's average true range; entry k belongs to bar k + `ATR_PERIOD`. */
function atrSeries(bars: readonly PriceBar[]): number[] {
  const ranges = bars.slice(1).map((bar, i) => {
    const before = bars[i]?.close ?? bar.close;
    return Math.max(bar.high - bar.low, Math.abs(bar.high - before), Math.abs(bar.low - before));
  });
  if (ranges.length < ATR_PERIOD) return [];
  let atr = sum(ranges.slice(0, ATR_PERIOD)) / ATR_PERIOD;
  const series = [atr];
  for (const range of ranges.slice(ATR_PERIOD)) {
    atr = (atr * (ATR_PERIOD - 1) + range) / ATR_PERIOD;
    series.push(atr);
  }
  return series;
}

/** The measures of clean bars; null with too few. */
function measure(bars: readonly PriceBar[]): RegimeMetrics | null {
  const last = bars.at(-1);
  const first = bars.at(-1 - REGIME_LOOKBACK);
  const atrs = atrSeries(bars);
  const atr = atrs.at(-1);
  if (bars.length < REGIME_MIN_BARS || !last || !first || atr === undefined) return null;
  const median = medianOf(atrs);
  return {
    bars: bars.length,
    lookback: REGIME_LOOKBACK,
    netMovePct: ((last.close - first.close) / first.close) * 100,
    efficiency: efficiencyOf(bars),
    atrPct: (atr / last.close) * 100,
    volatilityRank: atrs.filter((value) => value < atr).length / (atrs.length - 1),
    atrVsMedian: median > 0 ? atr / median : 1,
    ...findBreakout(bars, atrs),
  };
}

/** The net move of the close over the last bars as a part of the way it went. */
function efficiencyOf(bars: readonly PriceBar[]): number {
  const closes = bars.slice(-1 - REGIME_LOOKBACK).map((bar) => bar.close);
  const steps = closes.slice(1).map((close, i) => Math.abs(close - (closes[i] ?? close)));
  const way = sum(steps);
  const net = Math.abs((closes.at(-1) ?? 0) - (closes[0] ?? 0));
  return way > 0 ? clamp(net / way) : 0;
}

/** A close beyond the channel of the bars before it, out of a market that was ranging. */
function findBreakout(
  bars: readonly PriceBar[],
  atrs: readonly number[],
): Pick<RegimeMetrics, "breakout" | "breakoutAtr"> {
  const now = bars.at(-1)?.close ?? 0;
  for (let back = 1; back <= BREAKOUT_RECENT; back += 1) {
    const before = bars.slice(0, -back);
    const close = bars.at(-back)?.close ?? 0;
    const atr = atrs.at(-back) ?? 0;
    if (atr <= 0 || efficiencyOf(before) >= TREND_EFFICIENCY) continue;
    const channel = before.slice(-CHANNEL_BARS);
    const top = Math.max(...channel.map((bar) => bar.high));
    const bottom = Math.min(...channel.map((bar) => bar.low));
    const up = (close - top) / atr;
    const down = (bottom - close) / atr;
    if (up >= BREAKOUT_MIN_ATR && now > top) return { breakout: "up", breakoutAtr: up };
    if (down >= BREAKOUT_MIN_ATR && now < bottom) return { breakout: "down", breakoutAtr: down };
  }
  return { breakout: null, breakoutAtr: null };
}

export function classify(metrics: RegimeMetrics): Regime {
  if (metrics.breakout) return "breakout";
  if (metrics.efficiency >= TREND_EFFICIENCY) {
    return metrics.netMovePct >= 0 ? "trending_up" : "trending_down";
  }
  return metrics.volatilityRank >= HIGH_VOLATILITY_RANK ? "high_volatility" : "ranging";
}

/** How well each engine fits the market, 0 to 100. */
export function fitScores(metrics: RegimeMetrics): FitScores {
  const { breakout, breakoutAtr, efficiency, netMovePct, volatilityRank, atrVsMedian } = metrics;
  const trending = !breakout && efficiency >= TREND_EFFICIENCY;
  const straight = clamp(0.5 + (efficiency - TREND_EFFICIENCY) / 0.2);
  const trend = breakout ? Math.min(0.5, straight) : straight;
  const ranging = 1 - trend;
  const up = trending && netMovePct > 0 ? trend : 0;
  const down = trending && netMovePct < 0 ? trend : 0;
  const burst = breakout ? clamp(0.75 + 0.25 * Math.min(1, breakoutAtr ?? 0)) : 0;
  const burstUp = breakout === "up" ? burst : 0;
  const burstDown = breakout === "down" ? burst : 0;
  const wild = clamp((atrVsMedian - 1) / 0.5);
  const lively = 0.8 + 0.2 * clamp(volatilityRank / 0.3);
  const score = (value: number) => Math.round(clamp(value * lively) * 100);
  return {
    grid: score(
      ranging * (1 - 0.3 * up) * (1 - 0.5 * down) * (1 - 0.5 * burstUp) * (1 - 0.7 * burstDown),
    ),
    dca: score(
      (0.5 + 0.4 * ranging) *
        (1 - 0.65 * up) *
        (1 - 0.85 * down) *
        (1 - 0.4 * burstUp) *
        (1 - 0.6 * burstDown),
    ),
    trend: score(Math.max(trend, 0.6 * burst)),
    breakout: score(Math.max(burst, 0.6 * wild * ranging)),
  };
}

export function bestEngine(fit: FitScores): FitEngine {
  return FIT_ENGINES.reduce((best, engine) => (fit[engine] > fit[best] ? engine : best));
}

function medianOf(values: readonly number[]): number {
  const sorted = [...values].sort((a, b) => a - b);
  const middle = sorted.slice(Math.ceil(sorted.length / 2) - 1, Math.floor(sorted.length / 2) + 1);
  return sum(middle) / middle.length;
}

function sum(values: readonly number[]): number {
  return values.reduce((total, value) => total + value, 0);
}

function clamp(value: number): number {
  return Math.min(1, Math.max(0, value));
}
