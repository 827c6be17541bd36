import { useStored } from "../../platform/stores/useStored";
import { simJournal } from "../journal/journal";
import { NOTICES_EVENT } from "./announceNotices";
import { collectNotices, noticeLog, readNoticesReadAt, unreadCount } from "./notices";

/** Journal and log as one feed, and how much of it is new to the user. */
export function useNoticeFeed() {
  const journal = useStored(simJournal, NOTICES_EVENT);
  const log = useStored(noticeLog, NOTICES_EVENT);
  const readAt = useStored({ get: readNoticesReadAt }, NOTICES_EVENT);
  const notices = collectNotices(journal, log);
  return { notices, readAt, unread: unreadCount(notices, readAt) };
}
