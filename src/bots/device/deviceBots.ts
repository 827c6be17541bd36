import { browserStore } from "../../platform/browserStore";
import { readEach } from "../../platform/fields";
import { rememberLast } from "../../platform/rememberLast";
import { parseJson } from "../../platform/requestJson";
import { readSpread } from "../botFields";
import type { BotInstance, BotStatus, BotsResult, CreateBotInput } from "../botRecords";
import { presetsFor, STRATEGIES } from "../catalog";
import { presetLabels } from "../presetLabels";
import { readDeviceBot } from "./readDeviceBot";

export const DEVICE_BOTS_KEY = "halvoquin_mock_bots_v2";
/** Where an earlier version kept them. */
const OLD_DEVICE_BOTS_KEY = "halvoquin_mock_bots";

/** Followed by a bot's id: its simulation's progress. */
export const SIM_CHECKPOINT_PREFIX = "halvoquin_bot_sim_v2:";
/** Followed by a bot's id: the time of its last announced fill, UTC seconds. */
export const FILL_SEEN_PREFIX = "halvoquin_bot_fill_seen_v1:";

const readBots = rememberLast((text) => readEach(parseJson(text), readDeviceBot));

/** The bots that live on this device, newest first. */
export function readDeviceBots(): BotInstance[] {
  storeRuns();
  return readBots(
    browserStore.get(DEVICE_BOTS_KEY) || browserStore.get(OLD_DEVICE_BOTS_KEY) || null,
  );
}

/** Whether the bots are stored. */
export function writeDeviceBots(bots: BotInstance[]): boolean {
  const text = JSON.stringify(bots);
  return browserStore.get(DEVICE_BOTS_KEY) === text || browserStore.set(DEVICE_BOTS_KEY, text);
}

/** What a bot's simulation came to. */
type BotRunResult = Pick<BotInstance, "simulatedPnl" | "simulatedPositions">;

/** Results by bot id that aren't stored yet: a price changes many bots, and one write keeps all. */
const runs = new Map<string, BotRunResult>();

export function recordDeviceRun(id: string, result: BotRunResult): void {
  if (runs.size === 0) queueMicrotask(storeRuns);
  runs.set(id, result);
}

function storeRuns(): void {
  if (runs.size === 0) return;
  const results = new Map(runs);
  runs.clear();
  const bots = readDeviceBots();
  if (!bots.some((bot) => results.has(bot.id))) return;
  writeDeviceBots(bots.map((bot) => ({ ...bot, ...results.get(bot.id) })));
}

export function createDeviceBot(input: CreateBotInput): BotsResult<{ bot: BotInstance }> {
  const { name, strategyId, symbol, presetId, params, investment } = input;
  const style = STRATEGIES.find((strategy) => strategy.id === strategyId)?.styleLabel;
  const bots = readDeviceBots();
  const nowMs = Date.now();
  const bot: BotInstance = {
    id: newId(bots, nowMs),
    name,
    strategyId,
    symbol,
    presetId,
    params: { ...params },
    investment,
    allocatedCapital: investment,
    status: "running",
    createdAt: new Date(nowMs).toISOString(),
    ...presetLabels(presetId, presetsFor(strategyId), style),
    simulatedPnl: { absolute: 0, percent: 0 },
    spread: readSpread(input.spread),
    simulatedPositions: [],
  };
  return writeDeviceBots([bot, ...bots]) ? { ok: true, bot } : { ok: false, code: "storage" };
}

export function setDeviceBotStatus(
  id: string,
  status: BotStatus,
): BotsResult<{ bot: BotInstance }> {
  const bots = readDeviceBots();
  const held = bots.find((bot) => bot.id === id);
  if (!held) return { ok: false, code: "not_found" };
  const bot = { ...held, status };
  const isStored = writeDeviceBots(bots.map((other) => (other === held ? bot : other)));
  return isStored ? { ok: true, bot } : { ok: false, code: "storage" };
}

/** The time of creation; the next free one when two bots share it. */
function newId(bots: BotInstance[], nowMs: number): string {
  const id = `bot_${nowMs.toString(36)}`;
  return bots.some((bot) => bot.id === id) ? newId(bots, nowMs + 1) : id;
}
