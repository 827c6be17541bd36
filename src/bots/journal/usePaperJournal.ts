import { useStored } from "../../platform/stores/useStored";
import { NOTICES_EVENT } from "../notices/announceNotices";
import { type SimEvent, simJournal } from "./journal";

/** What was done in this app to bots on simulated money, the newest first. */
export function usePaperJournal(): SimEvent[] {
  return useStored(simJournal, NOTICES_EVENT).filter(({ onAccount }) => !onAccount);
}
