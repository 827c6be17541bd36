import { browserStore } from "../../platform/browserStore";
import { readEach } from "../../platform/fields";
import { keepEqual } from "../../platform/keepEqual";
import { storedJson } from "../../platform/storedJson";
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

const readBots = (value: unknown) => readEach(value, readDeviceBot);
const storedBots = storedJson(DEVICE_BOTS_KEY, readBots);
const oldBots = storedJson(OLD_DEVICE_BOTS_KEY, readBots);

/** The bots that live on this device, newest first. */
export function readDeviceBots(): BotInstance[] {
  storeRuns();
  return keptBots();
}

/** Whether a bot lives on this device. Every run asks, so the results of the others can wait. */
export function isOnDevice(id: string): boolean {
  return keptBots().some((bot) => bot.id === id);
}

function keptBots(): BotInstance[] {
  return browserStore.get(DEVICE_BOTS_KEY) ? storedBots.get() : oldBots.get();
}

/** Whether the bots are stored. */
export const writeDeviceBots = storedBots.set;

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
  const bots = keptBots();
  const next = bots.map((bot) => keepEqual(bot, { ...bot, ...results.get(bot.id) }));
  if (next.some((bot, at) => bot !== bots[at])) storedBots.setLater(next);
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
