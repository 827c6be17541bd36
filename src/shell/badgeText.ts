import { siteNow } from "../market/clock/siteNow";
import type { FeedBadge } from "../market/feedBadge";
import type { Locale, Translate } from "../messages/catalogs";
import { formatUtcClock } from "../ui/format";

/** What a data-source badge can say: how the feed does, or what the figures are made from. */
export type BadgeSays = FeedBadge["says"] | "trading" | "backtest";

export function badgeText(
  says: BadgeSays,
  sinceUtc: number | null,
  t: Translate,
  locale: Locale,
): string {
  const time = sinceUtc ? formatUtcClock(sinceUtc, locale, siteNow()) : "—";
  switch (says) {
    case "trading":
      return locale === "zh-CN" ? "模拟" : "Simulated";
    case "backtest":
      return t("backtest.badge");
    case "closed":
      return `${t("market.closed")} · ${time} UTC`;
    case "offline":
    case "stale":
      return `${t(`market.${says}`)} · ${t("market.lastAt", { time })}`;
    default:
      return t(`market.${says}`);
  }
}
