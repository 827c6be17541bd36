import { formatNoticeTime, formatSignedUsd, type Notice } from "../bots/notices/notices";
import type { Translate } from "../messages/catalogs";
import { asOneOf } from "../platform/fields";

const EXPLAINED = ["feedDown", "feedBack", "marketClosed", "marketOpen"] as const;

/** "Gold grid buy fill". */
export function noticeTitle(notice: Notice, botNames: Map<string, string>, t: Translate): string {
  const { type, botId = "", side } = notice;
  return t(`notices.type.${type}`, {
    bot: botNames.get(botId) ?? botId,
    side: side ? t(`notices.side.${side}`) : "",
  });
}

/** When it happened, and the figures that belong to it. */
export function noticeDetail(notice: Notice, t: Translate): string {
  const { type, atUtc, symbol, price, pnl, amount } = notice;
  const explained = asOneOf(type, EXPLAINED);
  return [
    formatNoticeTime(atUtc),
    symbol,
    price !== undefined && `@ ${Number(price.toPrecision(7))}`,
    pnl !== undefined && formatSignedUsd(pnl),
    type === "botAddFunds" && amount !== undefined && formatSignedUsd(amount),
    explained && t(`notices.detail.${explained}`),
  ]
    .filter(Boolean)
    .join(" · ");
}
