import type { PriceBar } from "../market/candle";
import { fetchHistory } from "../market/fetchHistory";
import { readSpread } from "./botFields";
import type { BotInstance, SimulationRecord } from "./botRecords";
import { measuredOffsetSec, mt4OffsetSec } from "./brokerClock";
import { warmupBars } from "./engine/engineParams";
import { BAR_SECONDS, type EngineTimeframe } from "./engine/engineTimeframe";
import type { SimBotInput, SimCheckpoint } from "./simCheckpoint";
import type { SimSummary } from "./simSummary";

const MIN_BARS = 5;
const MAX_BARS = 1000;
const TIMEOUT_MS = 30_000;

/** Closed bars and the broker clock's offset that came with them, where it can be trusted. */
export interface ClosedBars {
  bars: PriceBar[];
  measuredOffset: number | null;
}

export function simInput(bot: BotInstance): SimBotInput {
  const spread = readSpread(bot.spread);
  return {
    id: bot.id,
    engine: bot.strategyId,
    symbol: bot.symbol,
    params: bot.params,
    investmentUsd: bot.investment,
    createdAtMs: Date.parse(bot.createdAt),
    ...(spread !== undefined && { spread }),
  };
}

/** Units of a symbol's quote currency for a USD; null until a price tells. */
export function usdToQuoteRate(
  symbol: string,
  price: number | null,
  usdJpy: number | null,
): number | null {
  if (symbol.endsWith("USD") || symbol === "USOIL") return 1;
  const rate = symbol.startsWith("USD") ? price : usdJpy;
  return rate !== null && rate > 0 ? rate : null;
}

/** How many bars reach back to the last one simulated, or to a new bot's warm-up. */
export function barsNeeded(
  bot: SimBotInput,
  timeframe: EngineTimeframe,
  checkpoint: SimCheckpoint | null,
  nowMs: number,
): number {
  const span = BAR_SECONDS[timeframe];
  const now = Math.floor(nowMs / 1000);
  const warmup = (warmupBars(bot.engine, bot.params) + 3) * span;
  const lastBar = checkpoint?.state.lastBarTime;
  const from = lastBar ? lastBar - mt4OffsetSec(now) : Math.floor(bot.createdAtMs / 1000) - warmup;
  const count = Math.ceil((now - from) / span) + 3;
  return Math.min(MAX_BARS, Math.max(MIN_BARS, count));
}

export async function fetchClosedBars(
  symbol: string,
  timeframe: EngineTimeframe,
  count: number,
  signal: AbortSignal,
): Promise<ClosedBars | null> {
  const history = await fetchHistory({ symbol, timeframe, count, signal, timeoutMs: TIMEOUT_MS });
  if (!history.ok) return null;
  const { candles, stale, brokerNow, receivedAtUtc } = history;
  return {
    bars: candles,
    measuredOffset: stale ? null : measuredOffsetSec(brokerNow, receivedAtUtc),
  };
}

export function simulationRecord(summary: SimSummary): SimulationRecord {
  return {
    absolute: summary.cumulativeUsd,
    percent: summary.cumulativePct,
    positions: summary.positions.map(({ id, side, qty, entry, pnlUsd, openedUtc }) => ({
      id,
      direction: side,
      qty,
      entryPrice: entry,
      markPrice: summary.markPrice ?? entry,
      pnlUsd,
      openedUtc,
    })),
  };
}
