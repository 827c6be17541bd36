import type { CurvePoint } from "../../charts/series/toLineData";
import { ENGINE_IDS, type EngineId } from "../../engine/catalog";
import type { BarClock } from "../../market/clock/barTime";
import {
  asList,
  asNumber,
  asOneOf,
  asRecord,
  asSeconds,
  asText,
  type Fields,
  readEach,
} from "../../platform/fields";
import { type BacktestMetrics, readMetrics } from "../backtestRow";
import { BACKTEST_SOURCES, type BacktestSource } from "../datasets";

/** One run of an engine on a market: of an official preset, or with the user's own settings. */
export interface BacktestResult {
  symbol: string;
  engine: EngineId;
  timeframe: string | null;
  clock: BarClock;
  period: BacktestPeriod;
  metrics: BacktestMetrics;
  /** Gain or loss so far, in percent of the investment. */
  equity: CurvePoint[];
  drawdown: CurvePoint[];
  /** Oldest first. */
  trades: BacktestTrade[];
  params: Fields;
  /** Of the charged spread; read by `runSpread`. */
  assumptions: Fields | null;
  investmentUsd: number | null;
  /** Only a run with the user's own settings has these. */
  source: BacktestSource | null;
  limits: { truncated: boolean; maxBars: number | null };
}

/** Times are on the run's clock. */
export interface BacktestPeriod {
  firstBar: number | null;
  lastBar: number | null;
  bars: number | null;
  days: number | null;
}

interface BacktestTrade {
  side: "long" | "short";
  stillOpen: boolean;
  opened: number | null;
  closed: number | null;
  entry: number | null;
  exit: number | null;
  returnPct: number | null;
}

type Asked = Pick<BacktestResult, "symbol" | "engine">;

/** A run as the site sends it: a missing list is empty, a missing figure or time is none. */
export function readBacktestResult(value: unknown, asked: Asked): BacktestResult | null {
  const run = asRecord(value);
  if (!run) return null;
  const period = asRecord(run.period) ?? {};
  const limits = asRecord(run.limits) ?? {};
  return {
    symbol: asText(run.symbol) ?? asked.symbol,
    engine: asOneOf(run.engine, ENGINE_IDS) ?? asked.engine,
    timeframe: asText(run.timeframe),
    clock: run.clock === "broker" ? "broker" : "utc",
    period: {
      firstBar: asSeconds(period.firstBar),
      lastBar: asSeconds(period.lastBar),
      bars: asNumber(period.bars),
      days: asNumber(period.days),
    },
    metrics: readMetrics(run.metrics),
    equity: readEach(run.equity, readPoint),
    drawdown: readEach(run.drawdown, readPoint),
    trades: readEach(run.trades, readTrade),
    params: asRecord(run.params) ?? {},
    assumptions: asRecord(run.assumptions),
    investmentUsd: asNumber(run.investmentUsd),
    source: asOneOf(run.source, BACKTEST_SOURCES),
    limits: { truncated: limits.truncated === true, maxBars: asNumber(limits.maxBars) },
  };
}

function readPoint(value: unknown): CurvePoint | null {
  const [at, gained] = asList(value) ?? [];
  const [time, pct] = [asSeconds(at), asNumber(gained)];
  return time !== null && pct !== null ? [time, pct] : null;
}

function readTrade(value: unknown): BacktestTrade | null {
  const trade = asRecord(value);
  return (
    trade && {
      side: trade.side === "short" ? "short" : "long",
      stillOpen: (trade.closed ?? null) === null,
      opened: asSeconds(trade.opened),
      closed: asSeconds(trade.closed),
      entry: asNumber(trade.entry),
      exit: asNumber(trade.exit),
      returnPct: asNumber(trade.returnPct),
    }
  );
}
