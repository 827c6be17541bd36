import { asMilliseconds, asNumber, asText } from "../../platform/fields";
import { listOf, oneOf, optional, orElse, recordReader } from "../../platform/recordReader";
import { browserStore } from "../../platform/stores/browserStore";
import { storedJson } from "../../platform/stores/storedJson";
import { formatOrDash, utcStamp } from "../../ui/format";
import type { SimEvent } from "../journal/journal";
import { announceNotices } from "./announceNotices";

export const NOTICE_LOG_KEY = "halvoquin_notices_v1";
export const NOTICE_READ_KEY = "halvoquin_notices_read_v1";

const MAX_LOGGED = 100;
const MAX_SHOWN = 50;

const NOTICE_TYPES = [
  "botCreate",
  "botStart",
  "botPause",
  "botResume",
  "botStop",
  "botClose",
  "botAddFunds",
  "botUpdate",
  "botFill",
  "botStopLoss",
  "marketClosed",
  "marketOpen",
  "feedDown",
  "feedBack",
] as const;
export type NoticeType = (typeof NOTICE_TYPES)[number];

export interface Notice {
  id: string;
  type: NoticeType;
  /** UTC milliseconds. */
  atUtc: number;
  botId?: string;
  symbol?: string;
  side?: "buy" | "sell";
  price?: number;
  /** Realised, USD. */
  pnl?: number;
  /** USD. */
  amount?: number;
}

const readNotice: (value: unknown) => Notice | null = recordReader(
  { id: asText, type: oneOf(NOTICE_TYPES), atUtc: asMilliseconds },
  {
    botId: optional(asText),
    symbol: optional(asText),
    side: optional(oneOf(["buy", "sell"])),
    price: optional(asNumber),
    pnl: optional(asNumber),
    amount: optional(asNumber),
  },
);

export const noticeLog = storedJson(NOTICE_LOG_KEY, orElse(listOf(readNotice), []));

/** The logged notices, newest first. */
export const readNoticeLog = noticeLog.get;

/** Logs those of the notices, oldest first, that are new: they may be older than what is logged. */
export function appendNotices(notices: Notice[]): void {
  const log = readNoticeLog();
  const known = new Set(log.map(({ id }) => id));
  const added = notices.filter(({ id }) => !known.has(id)).reverse();
  if (added.length === 0) return;
  noticeLog.setLater([...added, ...log].sort(newestFirst).slice(0, MAX_LOGGED));
  announceNotices();
}

const newestFirst = (a: Notice, b: Notice) => b.atUtc - a.atUtc;

const JOURNAL_TYPES = new Map<string, NoticeType>([
  ["create", "botCreate"],
  ["start", "botStart"],
  ["pause", "botPause"],
  ["resume", "botResume"],
  ["stop", "botStop"],
  ["close", "botClose"],
  ["addFunds", "botAddFunds"],
  ["updateParams", "botUpdate"],
]);

function noticeFromJournal(event: SimEvent): Notice | null {
  const type = JOURNAL_TYPES.get(event.kind);
  if (!type) return null;
  return {
    id: `j:${event.id}`,
    type,
    atUtc: event.atUtc,
    botId: event.botId,
    symbol: event.position?.symbol,
    pnl: event.realizedPnl ?? event.position?.pnlUsd,
    amount: event.amount,
  };
}

/** Journal and log as one feed, newest first. */
export function collectNotices(journal: SimEvent[], log: Notice[]): Notice[] {
  const notices = new Map<string, Notice>();
  for (const notice of [...journal.map(noticeFromJournal), ...log]) {
    if (notice && !notices.has(notice.id)) notices.set(notice.id, notice);
  }
  return [...notices.values()].sort(newestFirst).slice(0, MAX_SHOWN);
}

export function unreadCount(notices: Notice[], readAt: number): number {
  return notices.filter((notice) => notice.atUtc > readAt).length;
}

/** Up to which time the user has read the feed; 0 when never. */
export function readNoticesReadAt(): number {
  return asMilliseconds(Number(browserStore.get(NOTICE_READ_KEY))) ?? 0;
}

export function markNoticesRead(timeMs: number): void {
  browserStore.set(NOTICE_READ_KEY, String(timeMs));
  announceNotices();
}

/** "03-07 09:05 UTC". */
export function formatNoticeTime(timeMs: number): string {
  return formatOrDash(utcStamp(timeMs / 1000), (stamp) => stamp.slice("2026-".length));
}

/** "+12.00 USD". */
export function formatSignedUsd(amount: number): string {
  return `${amount < 0 ? "-" : "+"}${Math.abs(amount).toFixed(2)} USD`;
}
