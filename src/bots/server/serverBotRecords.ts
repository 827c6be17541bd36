import { ENGINE_IDS, type EngineId, type EngineParams, type Preset } from "../../engine/catalog";
import type { SimPosition } from "../../engine/simulation/sumUp";
import { asNumber, asRecord, asText } from "../../platform/fields";
import { listOf, oneOf, orElse, recordReader } from "../../platform/recordReader";
import { readParams, readSpread, readTimeText } from "../botFields";
import {
  ACCOUNT_ID_PATTERN,
  type BotInstance,
  isServerBotId,
  type RunnerMirror,
  type RunnerOrder,
  type ServerBotStatus,
} from "../botRecords";
import { presetLabels } from "../presetLabels";
import { readPositions } from "./readPositions";

/** A bot as the bot server sends it. */
export interface ServerBot {
  id: string;
  name: string;
  engine: EngineId;
  symbol: string;
  presetId: string;
  params: EngineParams;
  investmentUsd: number;
  status: ServerBotStatus;
  createdAt: string;
  /** Charged by its simulation, price units. */
  spread?: number;
  /** Null until the server has computed them. */
  pnlUsd: number | null;
  pnlPct: number | null;
  /** "error" after a failed run. */
  health: string | null;
  lastError: string | null;
  equityUsd: number | null;
  finalEquityUsd: number | null;
  /** Null before the first run. */
  lastRunAt?: string | null;
  clientRef: string | null;
  /** "pilot" for a practice run, which is never listed among the user's bots. */
  mode?: string | null;
  /** "account" for a bot that trades on a connected trading account. */
  venue?: string | null;
  accountId?: string | null;
  orderLots?: number | null;
  mirror?: RunnerMirror | null;
}

export interface ServerWallet {
  /** Free for new bots. */
  balanceUsd: number;
  startingBalanceUsd: number;
  setAt: string | null;
  currency: string;
}

/** The code of a refusal; a text in its place is none. */
export function botsErrorCode(body: unknown): string | null {
  return asText(asRecord(asRecord(body)?.error)?.code);
}

export function readServerBot(value: unknown): ServerBot | null {
  const bot = readFields(value);
  return bot && { ...bot, name: bot.name ?? `${bot.symbol} Bot` };
}

export const readServerWallet: (value: unknown) => ServerWallet | null = recordReader(
  {
    balanceUsd: asNumber,
    startingBalanceUsd: asNumber,
    currency: orElse(asText, "USD"),
  },
  { setAt: asText },
);

/** Open positions by bot id. */
export function readServerPositions(value: unknown): Record<string, SimPosition[]> {
  const entries = Object.entries(asRecord(value) ?? {});
  return Object.fromEntries(entries.map(([botId, held]) => [botId, readPositions(held)]));
}

const toRunnerMirror: (value: unknown) => RunnerMirror | null = recordReader(
  { open: asNumber, lots: asNumber, missing: asNumber, unsure: asNumber },
  { lastReason: asText, blocked: asText, at: asText },
);

const readFields = recordReader(
  {
    id: (value) => (isServerBotId(value) ? value : null),
    engine: oneOf(ENGINE_IDS),
    symbol: (value) => asText(value) || null,
    presetId: orElse(asText, "custom"),
    params: readParams,
    investmentUsd: orElse(asNumber, 0),
    // A status that isn't known must not look as if nothing could be lost.
    status: orElse(oneOf(["running", "paused", "stopping", "stopped"]), "running"),
    createdAt: readTimeText,
  },
  {
    name: asText,
    spread: readSpread,
    pnlUsd: asNumber,
    pnlPct: asNumber,
    health: asText,
    lastError: asText,
    equityUsd: asNumber,
    finalEquityUsd: asNumber,
    lastRunAt: (value: unknown) => (value === null ? null : (asText(value) ?? undefined)),
    clientRef: asText,
    mode: asText,
    venue: asText,
    accountId: asText,
    orderLots: asNumber,
    mirror: toRunnerMirror,
  },
);

export const toRunnerOrders: (value: unknown) => RunnerOrder[] | null = listOf(
  recordReader(
    {
      positionId: asNumber,
      leg: asNumber,
      side: oneOf(["buy", "sell"]),
      lots: asNumber,
      state: oneOf(["pending", "unsure_open", "open", "unsure_close", "closed", "failed"]),
    },
    { ticket: asNumber, reason: asText, updatedAt: asText },
  ),
);

export function serverBotInstance(
  bot: ServerBot,
  presets: Preset[],
  positions: SimPosition[] = [],
): BotInstance {
  const { id, name, symbol, presetId, createdAt, spread, pnlUsd, pnlPct } = bot;
  return {
    id,
    name,
    strategyId: bot.engine,
    symbol,
    presetId,
    params: { ...bot.params },
    investment: bot.investmentUsd,
    allocatedCapital: bot.investmentUsd,
    status: bot.status === "stopping" ? "stopped" : bot.status,
    createdAt,
    ...presetLabels(presetId, presets),
    spread,
    simulatedPnl: { absolute: pnlUsd ?? 0, percent: pnlPct ?? 0 },
    ...((pnlUsd === null || pnlPct === null) && { pnlPending: true }),
    simulatedPositions: positions,
    runsOn: "server",
    server: {
      status: bot.status,
      health: bot.health,
      lastError: bot.lastError,
      equityUsd: bot.equityUsd,
      finalEquityUsd: bot.finalEquityUsd,
      lastRunAt: bot.lastRunAt ?? null,
      clientRef: bot.clientRef,
      ...accountOf(bot),
    },
  };
}

function accountOf({ venue, accountId, orderLots, mirror }: ServerBot) {
  if (venue !== "account" || !accountId || !ACCOUNT_ID_PATTERN.test(accountId)) return {};
  return { account: { id: accountId, orderLots: orderLots ?? 0, mirror: mirror ?? null } };
}
