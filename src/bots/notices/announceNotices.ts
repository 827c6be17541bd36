import { raiseAppEvent } from "../../platform/appEvents";

/** Raised after every change of the notice log, the journal or the read marker. */
export const NOTICES_EVENT = "halvoquin:notices";

export function announceNotices(): void {
  raiseAppEvent(NOTICES_EVENT);
}
