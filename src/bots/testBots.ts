import type { SimSummary } from "../engine/simulation/simSummary";
import type { SimPosition } from "../engine/simulation/sumUp";
import type { BotInstance } from "./botRecords";
import { readServerBot, type ServerBot } from "./server/serverBotRecords";

/** A bot-server id that ends in the given characters. */
export function serverId(ending: string): string {
  return `bot_${ending.padStart(26, "0")}`;
}

export function serverBot(fields: Partial<ServerBot> = {}): ServerBot {
  const bot = readServerBot({
    id: serverId("1"),
    name: "Gold grid",
    engine: "grid",
    symbol: "XAUUSD",
    presetId: "grid-aggressive",
    params: { gridCount: 60 },
    investmentUsd: 500,
    status: "running",
    createdAt: "2025-06-18T12:00:00.000Z",
    lastRunAt: "2025-06-18T12:01:00.000Z",
    pnlUsd: 1,
    pnlPct: 0.2,
    ...fields,
  });
  if (!bot) throw new Error("not a bot-server bot");
  return bot;
}

/** The figures without which a summary is none. */
export const SUMMARY_FIGURES = {
  cumulativeUsd: 3,
  cumulativePct: 0.3,
  realizedUsd: 1,
  floatingUsd: 2,
  maxDrawdownPct: 0,
  trades: 1,
  exposurePct: 0,
};

export function deviceBot(fields: Partial<BotInstance> = {}): BotInstance {
  return {
    id: "bot_one",
    name: "Gold trend",
    strategyId: "trend",
    symbol: "XAUUSD",
    presetId: "trend-balanced",
    params: { timeframeMinutes: 60, fastMa: 5, slowMa: 20, atrStopMultiplier: 1.5 },
    investment: 1000,
    allocatedCapital: 1000,
    status: "running",
    createdAt: "2025-06-18T12:00:00.000Z",
    riskLabel: "medium",
    styleLabel: "trend",
    highDrawdown: false,
    simulatedPnl: { absolute: 0, percent: 0 },
    simulatedPositions: [],
    ...fields,
  };
}

export function simPosition(fields: Partial<SimPosition> = {}): SimPosition {
  return {
    id: 1,
    direction: "long",
    qty: 100,
    entryPrice: 2000,
    markPrice: 2010,
    pnlUsd: 1000,
    openedUtc: 1_750_248_000,
    ...fields,
  };
}

/** What a bot's simulation came to after some bars. */
export function simSummary(fields: Partial<SimSummary> = {}): SimSummary {
  return {
    timeframe: "H1",
    waiting: false,
    nextBarCloseUtc: 1_750_251_600,
    startedUtc: 1_750_240_800,
    lastBarCloseUtc: 1_750_248_000,
    markPrice: 2000,
    markFromQuote: true,
    cumulativeUsd: 0,
    cumulativePct: 0,
    realizedUsd: 0,
    floatingUsd: 0,
    maxDrawdownPct: 0,
    trades: 0,
    winRatePct: null,
    exposurePct: 0,
    positions: [],
    orders: [],
    gridRange: null,
    gridTooTight: false,
    recentTrades: [],
    fills: [],
    equity: [],
    gap: false,
    stopped: false,
    ...fields,
  };
}
