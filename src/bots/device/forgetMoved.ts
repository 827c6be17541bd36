import { browserStore } from "../../platform/stores/browserStore";
import type { StoredJson } from "../../platform/stores/storedJson";
import { simJournal } from "../journal/journal";
import { noticeLog } from "../notices/notices";
import { FILL_SEEN_PREFIX, loadUserBots, SIM_CHECKPOINT_PREFIX, saveUserBots } from "./deviceBots";

/**
 * Takes a bot that now runs on the bot server off the device; what is known of it follows. Tells
 * whether the device could store that.
 */
export function forgetMoved(id: string, serverId: string): boolean {
  if (!saveUserBots(loadUserBots().filter((bot) => bot.id !== id))) return false;
  browserStore.remove(SIM_CHECKPOINT_PREFIX + id);
  const fillSeen = browserStore.get(FILL_SEEN_PREFIX + id);
  if (fillSeen) browserStore.set(FILL_SEEN_PREFIX + serverId, fillSeen);
  browserStore.remove(FILL_SEEN_PREFIX + id);
  renameBot(simJournal, id, serverId);
  renameBot(noticeLog, id, serverId);
  return true;
}

function renameBot<T extends { botId?: string }>(
  stored: StoredJson<T[]>,
  id: string,
  newId: string,
): void {
  const entries = stored.get();
  if (!entries.some(({ botId }) => botId === id)) return;
  stored.set(entries.map((entry) => (entry.botId === id ? { ...entry, botId: newId } : entry)));
}
