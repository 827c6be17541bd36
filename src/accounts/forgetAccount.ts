import { isServerBotId } from "../bots/botRecords";
import { simJournal } from "../bots/journal/journal";
import { announceNotices } from "../bots/notices/announceNotices";
import { NOTICE_FEED_KEY } from "../bots/notices/marketNotices";
import { NOTICE_LOG_KEY, NOTICE_READ_KEY } from "../bots/notices/notices";
import { raiseAppEvent } from "../platform/appEvents";
import { ACCOUNT_LEFT_EVENT } from "../platform/requests/ownerFetch";
import { browserStore, runStore } from "../platform/stores/browserStore";
import { LEFT_RUN_KEY, LIVE_DRAFT_KEY } from "../platform/stores/ownerRecords";
import { dropAccountProfile } from "./profile/profile";
import { forgetTradingAccounts } from "./tradingAccounts";

/** "1" from a sign-in until the device has forgotten what belongs to the account. */
const SIGNED_IN_KEY = "hq_signed_in";

/**
 * Remembers a sign-in, so that a session which ends elsewhere takes its data with it. Tells whether one
 * has.
 */
export function noteSignedIn(signedIn: boolean): boolean {
  const hasEnded = !signedIn && browserStore.get(SIGNED_IN_KEY) === "1";
  if (signedIn) browserStore.set(SIGNED_IN_KEY, "1");
  else if (hasEnded) forgetAccount();
  return hasEnded;
}

/** Removes what the device holds of a signed-in account. */
export function forgetAccount(): void {
  const own = [NOTICE_FEED_KEY, NOTICE_LOG_KEY, NOTICE_READ_KEY, LEFT_RUN_KEY];
  for (const key of own) browserStore.remove(key);
  runStore.remove(LIVE_DRAFT_KEY);
  const journal = simJournal.get();
  const kept = journal.filter((event) => !isServerBotId(event.botId));
  if (kept.length < journal.length) simJournal.set(kept);
  dropAccountProfile();
  forgetTradingAccounts();
  browserStore.remove(SIGNED_IN_KEY);
  announceNotices();
  raiseAppEvent(ACCOUNT_LEFT_EVENT);
}
