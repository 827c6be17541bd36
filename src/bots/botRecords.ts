import type { EngineId, EngineParams, RiskLabel, StyleLabel } from "../engine/catalog";
import type { SimPosition } from "../engine/simulation/sumUp";

export type BotStatus = "running" | "paused" | "stopped";
export type ServerBotStatus = BotStatus | "stopping";

/** A bot as every screen sees it, on the device or on the bot server. */
export interface BotInstance {
  id: string;
  name: string;
  strategyId: EngineId;
  symbol: string;
  /** Engine and tier ("grid-balanced"), or "custom". */
  presetId: string;
  params: EngineParams;
  investment: number;
  /** Always equal to `investment`. */
  allocatedCapital: number;
  status: BotStatus;
  createdAt: string;
  riskLabel: RiskLabel;
  styleLabel: StyleLabel;
  highDrawdown: boolean;
  /** As it was saved, like the positions; `useRunResult` has the latest. */
  simulatedPnl: { absolute: number; percent: number };
  /** Bid-ask spread that the simulation charges, in price units. */
  spread?: number;
  simulatedPositions: SimPosition[];
  /** "browser" marks device bots only while a bot server exists. */
  runsOn?: "server" | "browser";
  /** The bot server hasn't computed the result yet. */
  pnlPending?: true;
  server?: ServerSide;
}

/** What only the bot server knows of a bot. */
interface ServerSide {
  status: ServerBotStatus;
  /** "error" after a failed run. */
  health: string | null;
  lastError: string | null;
  equityUsd: number | null;
  finalEquityUsd: number | null;
  lastRunAt: string | null;
  clientRef: string | null;
  /** Only for a bot that trades on a connected trading account. */
  account?: { id: string; orderLots: number; mirror: RunnerMirror | null };
}

/** The orders of a bot on a trading account, as the account shows them. */
export interface RunnerMirror {
  open: number;
  lots: number;
  /** Orders the strategy wants that aren't open on the account. */
  missing: number;
  /** Orders whose outcome isn't known yet. */
  unsure: number;
  lastReason: string | null;
  blocked: string | null;
  at: string | null;
}

/** One order of a bot on a trading account. */
export interface RunnerOrder {
  positionId: number;
  leg: number;
  side: "buy" | "sell";
  lots: number;
  state: "pending" | "unsure_open" | "open" | "unsure_close" | "closed" | "failed";
  ticket: number | null;
  reason: string | null;
  updatedAt: string | null;
}

/** An open position of a bot on simulated money, as pages list it. */
export interface BotPosition extends SimPosition {
  id: string;
  botId: string;
  botName: string;
  symbol: string;
  contractSize: number;
  lots: number;
  pnlPct: number;
  openedAt: string;
  /** Its age. */
  openedAtSeconds: number;
}

/** What a run of a bot's simulation reports to the provider. */
export interface SimulationRecord {
  absolute: number;
  percent: number;
  positions: SimPosition[];
  /** They are valued at the live price. */
  isLive: boolean;
}

export interface CreateBotInput {
  name: string;
  strategyId: EngineId;
  symbol: string;
  presetId: string;
  params: EngineParams;
  investment: number;
  spread?: number;
  /** The same for every confirmation of one form, so that a repeated one makes no second bot. */
  clientRef?: string;
  account?: { id: string; orderLots: number };
}

export interface BotsServiceStatus {
  mode: "checking" | "server" | "browser" | "unreachable";
  wallet: { balanceUsd: number; startingBalanceUsd: number; setAt: string | null } | null;
  /** Device bots that can move to the bot server. */
  movable: number;
  /** While "checking": how many bots the bot server had the last time, for the room they will take. */
  awaitedBots: number;
  /** Bots of this owner wait on a bot server that is switched off. */
  hiddenServerBots: boolean;
  /** The bot server doesn't answer at the moment: its bots are shown as they were last known. */
  stale: boolean;
}

export interface SimBalance {
  balance: number;
  currency: string;
  formattedBalance: string;
}

export interface BotMoveResult {
  moved: number;
  /** One error code for each bot that stayed on the device. */
  failed: string[];
}

/** A refusal or failure; `message` is the bot server's own. */
export interface BotsFailure {
  ok: false;
  code: string;
  message?: string;
}

/** No answer came, or there was nobody to ask. */
export const UNAVAILABLE: BotsFailure = { ok: false, code: "unavailable" };

export type BotsResult<T = unknown> = ({ ok: true } & T) | BotsFailure;

/** "bot_" and 26 characters of Crockford's base 32. */
const SERVER_BOT_ID = /^bot_[0-9A-HJKMNP-TV-Z]{26}$/;
export const ACCOUNT_ID_PATTERN = /^acc_[0-9A-HJKMNP-TV-Z]{26}$/;

export function isServerBotId(value: unknown): value is string {
  return typeof value === "string" && SERVER_BOT_ID.test(value);
}

/** Whether a bot's orders are real ones: neither it nor its figures are ever called simulated. */
export function isOnAccount({ server }: BotInstance): boolean {
  return server?.account !== undefined;
}
