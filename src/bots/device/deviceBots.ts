import { presetsFor, STRATEGIES } from "../../engine/catalog";
import { siteNow } from "../../market/clock/siteNow";
import { readEach } from "../../platform/fields";
import { keepEqual } from "../../platform/keepEqual";
import { storedJson } from "../../platform/stores/storedJson";
import { readSpread } from "../botFields";
import type { BotInstance, BotStatus, BotsResult, CreateBotInput } from "../botRecords";
import { presetLabels } from "../presetLabels";
import { type RunResult, runResults } from "../results/runResults";
import { readDeviceBot } from "./readDeviceBot";

export const DEVICE_BOTS_KEY = "halvoquin_mock_bots_v2";

/** Followed by a bot's id: its simulation's progress. */
export const SIM_CHECKPOINT_PREFIX = "halvoquin_bot_sim_v2:";
/** Followed by a bot's id: the time of its last announced fill, UTC seconds. */
export const FILL_SEEN_PREFIX = "halvoquin_bot_fill_seen_v1:";

const storedBots = storedJson(DEVICE_BOTS_KEY, (value) => readEach(value, readDeviceBot), {
  // What was live is so no longer when it is read again.
  toStore: (bots) =>
    bots.map((bot) => ({ ...bot, ...runResults.get()[bot.id], isLive: undefined })),
  earlierKey: "halvoquin_mock_bots",
});

/** The bots that live on this device, newest first, with the results of their last visit. */
export const loadUserBots = storedBots.get;

export function isOnDevice(id: string): boolean {
  return loadUserBots().some((bot) => bot.id === id);
}

/** Whether the bots are stored. */
export const saveUserBots = storedBots.set;

let isSaving = false;

/** A price changes many bots, and one write keeps the results of all. */
export function recordDeviceRun(id: string, result: RunResult): void {
  const results = runResults.get();
  const held = results[id];
  if (!isOnDevice(id) || keepEqual(held, result) === held) return;
  runResults.set({ ...results, [id]: result });
  if (isSaving) return;
  isSaving = true;
  queueMicrotask(() => {
    isSaving = false;
    const bots = loadUserBots();
    if (bots.length > 0) storedBots.setLater(bots);
  });
}

export function createInBrowser(input: CreateBotInput): BotsResult<{ bot: BotInstance }> {
  const { name, strategyId, symbol, presetId, params, investment } = input;
  const style = STRATEGIES.find((strategy) => strategy.id === strategyId)?.styleLabel;
  const bots = loadUserBots();
  const nowMs = siteNow();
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
  return saveUserBots([bot, ...bots]) ? { ok: true, bot } : { ok: false, code: "storage" };
}

export function setDeviceBotStatus(
  id: string,
  status: BotStatus,
): BotsResult<{ bot: BotInstance }> {
  const bots = loadUserBots();
  const held = bots.find((bot) => bot.id === id);
  if (!held) return { ok: false, code: "not_found" };
  const bot = { ...held, status };
  const isStored = saveUserBots(bots.map((other) => (other === held ? bot : other)));
  return isStored ? { ok: true, bot } : { ok: false, code: "storage" };
}

/** The time of creation; the next free one when two bots share it. */
function newId(bots: BotInstance[], nowMs: number): string {
  const id = `bot_${nowMs.toString(36)}`;
  return bots.some((bot) => bot.id === id) ? newId(bots, nowMs + 1) : id;
}
