import type { Locale, Translate } from "../../messages/catalogs";
import { formatOrDash, formatSignedPct, formatUtcClock } from "../../ui/format";
import { siteNow } from "../clock/siteNow";
import { CHANNEL_BARS, REGIME_LOOKBACK } from "./regime";
import type { RegimeReading } from "./regimeReadings";

/** What a regime reading goes by, in words; "—" for what it doesn't say. */
export function regimeTexts(
  reading: Pick<RegimeReading, "metrics" | "computedAtUtc"> | null,
  t: Translate,
  locale: Locale,
) {
  const metrics = reading?.metrics;
  const clock = (utcSec: number) => formatUtcClock(utcSec, locale, siteNow());
  return {
    netMove: {
      label: t("markets.netMove", { bars: metrics?.lookback ?? REGIME_LOOKBACK }),
      value: formatOrDash(metrics?.netMovePct, formatSignedPct),
    },
    efficiency: {
      label: t("markets.efficiency"),
      value: formatOrDash(metrics?.efficiency, (part) => part.toFixed(2)),
    },
    volatilityRank: {
      label: t("markets.volRank"),
      value: formatOrDash(metrics?.volatilityRank, (rank) => `${Math.round(rank * 100)}`),
    },
    hourlyRange: {
      label: t("markets.hourlyRange"),
      value: formatOrDash(metrics?.atrPct, (range) => `${range.toFixed(2)}%`),
    },
    breakout:
      metrics?.breakout &&
      t(metrics.breakout === "up" ? "markets.breakoutUp" : "markets.breakoutDown", {
        bars: CHANNEL_BARS,
      }),
    /** What was measured, and when. */
    basis:
      metrics &&
      t("markets.measuredNote", {
        bars: metrics.bars,
        time: formatOrDash(reading?.computedAtUtc || null, clock),
      }),
  };
}
