import { useSyncExternalStore } from "react";
import { onAppEvent } from "../../platform/appEvents";
import { NOTICES_EVENT } from "./announceNotices";
import { readSimJournal, type SimEvent } from "./journal";

/** What was done in this app to bots on simulated money, the newest first. */
export function usePaperJournal(): SimEvent[] {
  const journal = useSyncExternalStore(subscribe, readSimJournal, readSimJournal);
  return journal.filter(({ onAccount }) => !onAccount);
}

const subscribe = (changed: () => void) => onAppEvent(NOTICES_EVENT, changed);
