import { useEffect, useState } from "react";
import { onAppEvent } from "../../platform/appEvents";
import { readSimJournal } from "../journal/journal";
import { NOTICES_EVENT } from "./announceNotices";
import {
  collectNotices,
  type Notice,
  readNoticeLog,
  readNoticesReadAt,
  unreadCount,
} from "./notices";

/** Journal and log as one feed; while not `active` it stays as last read. */
export function useNoticeFeed(active: boolean) {
  const [feed, setFeed] = useState<{ notices: Notice[]; readAt: number }>({
    notices: [],
    readAt: 0,
  });
  useEffect(() => {
    if (!active) return;
    const load = () =>
      setFeed({
        notices: collectNotices(readSimJournal(), readNoticeLog()),
        readAt: readNoticesReadAt(),
      });
    load();
    return onAppEvent(NOTICES_EVENT, load);
  }, [active]);
  return { ...feed, unread: unreadCount(feed.notices, feed.readAt) };
}
