/*
 * Supplies the body and the footer of the notices dialog, which both read the same feed through
 * useNoticeFeed. The body compares each notice with the read time to pick out the unread ones; the
 * footer hands a new read time to markNoticesRead and then reports that it is done. A notice that
 * names a bot leads to that bot's page, and the rest are plain text.
 */
import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { markNoticesRead, type Notice } from "../bots/notices/notices";
import { useNoticeFeed } from "../bots/notices/useNoticeFeed";
import { botHref } from "../bots/pageLinks";
import { useBots } from "../data/useBots";
import { siteNow } from "../market/clock/siteNow";
import { figures, go, sentence, Tappable, themed, useSheet } from "../ui";
import { DialogButton } from "./DialogButton";
import { DialogNote } from "./DialogNote";
import { noticeDetail, noticeTitle } from "./noticeTexts";

/** What happened lately. Showing it marks nothing read. */
export function NoticesBody({ onNavigate }: { onNavigate(): void }) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  const { notices, readAt } = useNoticeFeed();
  const { bots } = useBots();
  // Lets noticeTitle find a bot's name by its id without searching the list for each row. A bot
  // that is not in the list has no entry.
  const botNames = new Map(bots.map(({ id, name }) => [id, name]));
  const openBot = (botId: string) => {
    onNavigate();
    go(botHref(botId));
  };
  return (
    <View style={sheet.body}>
      {notices.length === 0 ? (
        <Text testID="notices-empty" style={sheet.empty}>
          {t("notices.empty")}
        </Text>
      ) : (
        <View testID="notices-list" style={sheet.list}>
          {notices.map((notice) => (
            <NoticeRow
              key={notice.id}
              notice={notice}
              title={noticeTitle(notice, botNames, t)}
              unread={notice.atUtc > readAt}
              onOpenBot={openBot}
            />
          ))}
        </View>
      )}
      <DialogNote>{t("notices.localNote")}</DialogNote>
    </View>
  );
}

interface NoticeRowProps {
  notice: Notice;
  title: string;
  /**
   * Strictly later than the read time: a notice stamped exactly at readAt counts as read.
   */
  unread: boolean;
  onOpenBot(botId: string): void;
}

function NoticeRow({ notice, title, unread, onOpenBot }: NoticeRowProps) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  // As a constant it keeps its narrowed type inside the onPress closure below.
  const { botId } = notice;
  const row = { testID: "notice-row", style: [sheet.row, unread && sheet.unreadRow] };
  const texts = (
    <>
      <View style={sheet.titleLine}>
        {unread && <View style={sheet.dot} />}
        <Text style={sheet.title}>{title}</Text>
      </View>
      <Text style={sheet.detail}>{noticeDetail(notice, t)}</Text>
    </>
  );
  // Without a bot there is nothing to open, so the row is a plain view; accessible makes a screen
  // reader take its texts as one element.
  return botId ? (
    <Tappable
      {...row}
      accessibilityRole="link"
      accessibilityHint={t("notices.openBot")}
      onPress={() => onOpenBot(botId)}
    >
      {texts}
    </Tappable>
  ) : (
    <View {...row} accessible>
      {texts}
    </View>
  );
}

export function NoticesFooter({ onDone }: { onDone(): void }) {
  const t = useTranslations();
  const { notices, unread } = useNoticeFeed();
  // With the clock at 100 and the first notice at 130, 130 is handed on, and that notice then no
  // longer passes the body's test of atUtc > readAt. Only the first notice is looked at, so this
  // relies on the newest standing first. An empty feed falls back to 0, and the clock wins.
  const markRead = () => {
    // A notice can carry a later time than the device's clock shows.
    markNoticesRead(Math.max(siteNow(), notices[0]?.atUtc ?? 0));
    onDone();
  };
  return (
    <DialogButton
      testID="notices-mark-read"
      label={t("notices.markAllRead")}
      kind="primary"
      disabled={unread === 0}
      onPress={markRead}
    />
  );
}

/**
 * unreadRow follows row in the style array and so replaces just its two colours. The title may
 * shrink and wrap, while the dot may not, which keeps it round.
 */
const sheets = themed((c, pick) => ({
  body: { gap: 12 },
  empty: sentence(13, c.textSecondary),
  list: { gap: 8 },
  row: {
    gap: 4,
    minHeight: 44,
    paddingVertical: 10,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: pick("#2b333e", "#eeeeee"),
    borderRadius: 10,
    backgroundColor: pick("#1b222b", "#fafafa"),
  },
  unreadRow: {
    borderColor: pick("#6a542e", "#f0d6a6"),
    backgroundColor: pick("#241f16", "#fffcf5"),
  },
  titleLine: { flexDirection: "row", alignItems: "center", gap: 7 },
  dot: { flexShrink: 0, width: 7, height: 7, borderRadius: 3.5, backgroundColor: "#f34e4e" },
  title: { ...sentence(13, c.ink, "700"), flexShrink: 1 },
  detail: { ...sentence(11.5, c.textSecondary), ...figures },
}));
