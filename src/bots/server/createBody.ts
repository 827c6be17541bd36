import type { EngineId, EngineParams } from "../../engine/catalog";
import { asNumber } from "../../platform/fields";
import { randomBytes } from "../../platform/randomBytes";
import { roundTo } from "../../platform/roundTo";
import { readSpread } from "../botFields";
import { ACCOUNT_ID_PATTERN, type BotInstance, type CreateBotInput } from "../botRecords";
import type { SimEvent } from "../journal/journal";

/** What the bot server is sent to create a bot. */
export interface BotCreateBody {
  name: string;
  engine: EngineId;
  symbol: string;
  presetId: string;
  params: EngineParams;
  investmentUsd: number;
  spread?: number;
  clientRef: string;
  account?: { id: string; orderLots: number };
  /** Only for a device bot that moves to the bot server. */
  import?: { createdAt: string; history: HistoryEntry[] };
}

interface HistoryEntry {
  kind: "pause" | "resume";
  at: string;
}

/** Oldest device bot that may move: an hour less than 7 days. */
const IMPORT_MAX_AGE_MS = 167 * 3_600_000;

const MAX_NAME = 80;
const MAX_HISTORY = 200;
const REF_ALPHABET = "0123456789abcdefghjkmnpqrstvwxyz";

/** A reference that lets a repeated confirmation of one form create no second bot. */
export function newClientRef(random: (count: number) => Uint8Array = randomBytes): string {
  return `web_${Array.from(random(20), (byte) => REF_ALPHABET[byte & 31]).join("")}`;
}

export function createBody(input: CreateBotInput): BotCreateBody {
  const account = readAccount(input.account);
  return {
    name: cleanName(input.name) || firstCharacters(`${input.symbol} Bot`),
    engine: input.strategyId,
    symbol: input.symbol,
    presetId: /^[a-z0-9-]{1,64}$/.test(input.presetId) ? input.presetId : "custom",
    params: sendableParams(input.params),
    investmentUsd: roundTo(input.investment, 2),
    spread: readSpread(input.spread),
    clientRef: input.clientRef ?? newClientRef(),
    ...(account && { account }),
  };
}

type MoveBody =
  | { ok: true; body: BotCreateBody }
  | { ok: false; reason: "notEngine" | "stopped" | "tooOld" | "history" };

/** What moves a device bot to the bot server, or why it has to stay. */
export function moveBody(bot: BotInstance, journal: SimEvent[], nowMs: number): MoveBody {
  if (bot.status === "stopped") return { ok: false, reason: "stopped" };
  const createdMs = Date.parse(bot.createdAt);
  if (!(createdMs <= nowMs && createdMs >= nowMs - IMPORT_MAX_AGE_MS)) {
    return { ok: false, reason: "tooOld" };
  }
  if (!/^[A-Za-z0-9_-]{1,64}$/.test(bot.id)) return { ok: false, reason: "notEngine" };
  const history = pauseHistory(bot, journal, createdMs, nowMs);
  if (history.length > MAX_HISTORY) return { ok: false, reason: "history" };
  const createdAt = new Date(createdMs).toISOString();
  const body = createBody({ ...bot, clientRef: bot.id });
  return { ok: true, body: { ...body, import: { createdAt, history } } };
}

/** The bot's pauses and resumes in turn, ending with what its status says. */
function pauseHistory(
  bot: BotInstance,
  journal: SimEvent[],
  createdMs: number,
  nowMs: number,
): HistoryEntry[] {
  const history: HistoryEntry[] = [];
  const nextKind = () => (history.length % 2 === 0 ? "pause" : "resume");
  let lastMs = createdMs;
  const events = journal
    .filter((event) => event.botId === bot.id && ["pause", "resume", "start"].includes(event.kind))
    .sort((a, b) => a.atUtc - b.atUtc);
  for (const { kind, atUtc } of events) {
    const isNext = (kind === "start" ? "resume" : kind) === nextKind();
    if (!isNext || atUtc < lastMs || atUtc > nowMs) continue;
    history.push({ kind: nextKind(), at: new Date(atUtc).toISOString() });
    lastMs = atUtc;
  }
  const endsPaused = nextKind() === "resume";
  if (endsPaused !== (bot.status === "paused")) {
    history.push({ kind: nextKind(), at: new Date(Math.max(lastMs, nowMs - 5000)).toISOString() });
  }
  return history;
}

function cleanName(name: string): string {
  return firstCharacters(name.replace(/\p{Cc}/gu, " ").trim()).trim();
}

function firstCharacters(text: string): string {
  return [...text].slice(0, MAX_NAME).join("");
}

function sendableParams(params: EngineParams): EngineParams {
  const entries = Object.entries(params).filter(
    ([name, value]) => /^[a-z][a-z0-9_]{0,63}$/i.test(name) && asNumber(value) !== null,
  );
  return Object.fromEntries(entries);
}

function readAccount(account: CreateBotInput["account"]): BotCreateBody["account"] | null {
  if (!account || !ACCOUNT_ID_PATTERN.test(account.id)) return null;
  const lots = asNumber(account.orderLots);
  return lots === null ? null : { id: account.id, orderLots: roundTo(lots, 2) };
}
