import { browserStore } from "../../platform/browserStore";
import { readSimJournal, SIM_JOURNAL_KEY } from "../notices/journal";
import { NOTICE_LOG_KEY, readNoticeLog } from "../notices/notices";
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
  const rename = (key: string, entries: { botId?: string }[]) => {
    const renamed = entries.map((entry) => {
      const botId = serverIds.get(entry.botId ?? "");
      return botId === undefined ? entry : { ...entry, botId };
    });
    if (renamed.some((entry, at) => entry !== entries[at])) {
      browserStore.set(key, JSON.stringify(renamed));
    }
  };
  rename(SIM_JOURNAL_KEY, readSimJournal());
  rename(NOTICE_LOG_KEY, readNoticeLog());
}
