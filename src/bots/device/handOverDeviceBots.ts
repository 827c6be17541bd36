import { browserStore } from "../../platform/browserStore";
import type { StoredJson } from "../../platform/storedJson";
import { simJournal } from "../notices/journal";
import { noticeLog } from "../notices/notices";
import {
  FILL_SEEN_PREFIX,
  readDeviceBots,
  SIM_CHECKPOINT_PREFIX,
  writeDeviceBots,
} from "./deviceBots";

/** Takes bots that now run on the bot server off the device; what is known of them follows. */
export function handOverDeviceBots(serverIds: Map<string, string>): void {
  const staying = readDeviceBots().filter((bot) => !serverIds.has(bot.id));
  if (!writeDeviceBots(staying)) return;
  for (const [id, serverId] of serverIds) {
    browserStore.remove(SIM_CHECKPOINT_PREFIX + id);
    const fillSeen = browserStore.get(FILL_SEEN_PREFIX + id);
    if (fillSeen) browserStore.set(FILL_SEEN_PREFIX + serverId, fillSeen);
    browserStore.remove(FILL_SEEN_PREFIX + id);
  }
  renameBots(simJournal, serverIds);
  renameBots(noticeLog, serverIds);
}

function renameBots<T extends { botId?: string }>(
  stored: StoredJson<T[]>,
  newIds: Map<string, string>,
): void {
  const entries = stored.get();
  const newIdOf = ({ botId }: T) => botId && newIds.get(botId);
  if (!entries.some(newIdOf)) return;
  stored.set(entries.map((entry) => ({ ...entry, botId: newIdOf(entry) ?? entry.botId })));
}
