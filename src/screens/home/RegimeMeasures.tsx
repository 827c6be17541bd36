import { Text } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { CHANNEL_BARS, REGIME_LOOKBACK } from "../../market/regime";
import type { RegimeReading } from "../../market/regimeReadings";
import { LabelValue, text, themed, toneStyle, useColors, useSheet } from "../../ui";
import { formatOrDash, formatSignedPct, formatUtcClock } from "../../ui/format";
import { toneOf } from "./tones";

/** What a regime reading goes by; dashes while it is awaited. */
export function RegimeMeasures({ reading }: { reading: RegimeReading | null }) {
  const t = useTranslations();
  const locale = useLocale();
  const sheet = useSheet(sheets);
  const colors = useColors();
  const metrics = reading?.metrics;
  const { best, fit } = reading ?? {};
  return (
    <>
      <LabelValue
        label={t("markets.netMove", { bars: metrics?.lookback ?? REGIME_LOOKBACK })}
        value={
          <Text style={toneStyle(colors, toneOf(metrics?.netMovePct))}>
            {formatOrDash(metrics?.netMovePct, formatSignedPct)}
          </Text>
        }
      />
      <LabelValue
        label={t("markets.efficiency")}
        value={formatOrDash(metrics?.efficiency, (part) => part.toFixed(2))}
      />
      <LabelValue
        label={t("markets.volRank")}
        value={formatOrDash(metrics?.volatilityRank, (rank) => `${Math.round(rank * 100)}`)}
      />
      <LabelValue
        label={t("overview.regime.bestFit")}
        value={
          <Text testID="hv2-insights-best">
            {best && fit
              ? t("overview.regime.fitValue", {
                  engine: t(`strategy.${best}.name`),
                  score: fit[best],
                })
              : "—"}
          </Text>
        }
      />
      {metrics?.breakout && (
        <Text style={sheet.note}>
          {t(metrics.breakout === "up" ? "markets.breakoutUp" : "markets.breakoutDown", {
            bars: CHANNEL_BARS,
          })}
        </Text>
      )}
      <Text style={sheet.note}>
        {metrics
          ? t("markets.measuredNote", {
              bars: metrics.bars,
              time: formatOrDash(reading?.computedAtUtc || null, (utcSec) =>
                formatUtcClock(utcSec, locale),
              ),
            })
          : t("markets.regimeLoading")}
      </Text>
    </>
  );
}

const sheets = themed((_c, pick) => ({
  /** Two lines from the start. */
  note: { ...text(10, pick("#9da3ad", "#929292")), minHeight: 32, lineHeight: 16 },
}));
