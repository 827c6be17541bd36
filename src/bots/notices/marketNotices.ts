import { LIVE_SOURCE, type MarketState } from "../../market/marketState";
import { asNumber } from "../../platform/fields";
import { oneOf, optional, orElse, recordReader } from "../../platform/recordReader";
import { storedJson } from "../../platform/stores/storedJson";
import { appendNotices, type Notice, type NoticeType, readNoticeLog } from "./notices";

export const NOTICE_FEED_KEY = "halvoquin_notice_feed_v1";
/** How long the feed stays down before that is worth a notice. */
const FEED_DOWN_GRACE_MS = 180_000;

/** No second notice of one type within this time. */
const REPEAT_MS = 300_000;

const PHASES = ["open", "closed", "down"] as const;
type FeedPhase = (typeof PHASES)[number];

/** What was last seen of the broker's feed. */
interface FeedMemo {
  phase: FeedPhase;
  /** UTC milliseconds. */
  atUtc: number;
  /** The first sight of a feed that is down, while the phase doesn't say so yet. */
  downSince?: number;
}

const feedMemo = storedJson<FeedMemo | null>(
  NOTICE_FEED_KEY,
  recordReader(
    { phase: oneOf(PHASES), atUtc: orElse(asNumber, 0) },
    { downSince: optional(asNumber) },
  ),
);

function feedPhase(market: MarketState): FeedPhase | null {
  if (market.source !== LIVE_SOURCE || market.unreachable) return null;
  switch (market.state) {
    case "ok":
      return "open";
    case "market_closed":
      return "closed";
    case "offline":
    case "stale":
      return "down";
    default:
      return null;
  }
}

function transitionNotice(before: FeedPhase | null, phase: FeedPhase): NoticeType | null {
  if (before === null || before === phase) return null;
  if (phase === "closed") return "marketClosed";
  if (phase === "down") return "feedDown";
  return before === "closed" ? "marketOpen" : "feedBack";
}

/**
 * Compares the feed with what was last seen of it; gives the notice that it logged, if any. Both
 * reach the disk together, so that no change is remembered without having been announced.
 */
export function observeMarketState(market: MarketState, nowMs: number): Notice | null {
  const phase = feedPhase(market);
  if (!phase) return null;

  const memo = feedMemo.get();
  if (memo && phase === memo.phase) {
    if (memo.downSince !== undefined) feedMemo.setLater({ phase, atUtc: memo.atUtc });
    return null;
  }
  if (memo && phase === "down") {
    if (memo.downSince === undefined) feedMemo.setLater({ ...memo, downSince: nowMs });
    if (nowMs - (memo.downSince ?? nowMs) < FEED_DOWN_GRACE_MS) return null;
  }
  feedMemo.setLater({ phase, atUtc: nowMs });
  const type = transitionNotice(memo?.phase ?? null, phase);
  if (!type || wasLoggedLately(type, nowMs)) return null;
  const notice: Notice = { id: `m:${type}:${nowMs}`, type, atUtc: nowMs };
  appendNotices([notice]);
  return notice;
}

function wasLoggedLately(type: NoticeType, nowMs: number): boolean {
  return readNoticeLog().some((notice) => notice.type === type && nowMs - notice.atUtc < REPEAT_MS);
}
