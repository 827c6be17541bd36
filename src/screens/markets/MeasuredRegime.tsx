import { Text, View } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { CHANNEL_BARS, type RegimeMetrics } from "../../market/regime";
import type { RegimeView } from "../../market/useLiveRegimes";
import { changeTone, Figure, pageSheets, text, themed, useSheet, useTokens } from "../../ui";
import { formatSignedPct, formatUtcClock } from "../../ui/format";
import { regimeLabel } from "./regimeLabel";

/** The figures that say what kind of market a symbol is in. */
export function MeasuredRegime({ view }: { view: RegimeView }) {
  const t = useTranslations();
  const locale = useLocale();
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const { metrics, computedAtUtc, stale } = view;
  return (
    <View testID="market-regime-measures" style={sheet.section}>
      <View style={sheet.title}>
        <Text accessibilityRole="header" style={page.sectionTitle}>
          {t("markets.measuredTitle")}
        </Text>
        {stale && (
          <Text testID="market-regime-stale" style={sheet.note}>
            {t("markets.regimeStale")}
          </Text>
        )}
      </View>
      {metrics ? (
        <>
          <Measures metrics={metrics} />
          {metrics.breakout && (
            <Text testID="market-regime-breakout" style={sheet.sentence}>
              {t(metrics.breakout === "up" ? "markets.breakoutUp" : "markets.breakoutDown", {
                bars: CHANNEL_BARS,
              })}
            </Text>
          )}
          <Text style={sheet.note}>
            {t("markets.measuredNote", {
              bars: metrics.bars,
              time: computedAtUtc ? formatUtcClock(computedAtUtc, locale) : "—",
            })}
          </Text>
        </>
      ) : (
        <Text style={sheet.sentence}>{regimeLabel(view, t)}</Text>
      )}
    </View>
  );
}

function Measures({ metrics }: { metrics: RegimeMetrics }) {
  const t = useTranslations("markets");
  const sheet = useSheet(sheets);
  const tokens = useTokens();
  const { lookback, netMovePct, efficiency, volatilityRank, atrPct } = metrics;
  return (
    <>
      <View style={sheet.row}>
        <Figure
          size={13}
          label={t("netMove", { bars: lookback })}
          value={formatSignedPct(netMovePct)}
          tone={tokens[changeTone(netMovePct)]}
        />
        <Figure size={13} label={t("efficiency")} value={efficiency.toFixed(2)} />
      </View>
      <View style={sheet.row}>
        <Figure size={13} label={t("volRank")} value={`${Math.round(volatilityRank * 100)}`} />
        <Figure size={13} label={t("hourlyRange")} value={`${atrPct.toFixed(2)}%`} />
      </View>
    </>
  );
}

const sheets = themed((c) => ({
  section: { gap: 10, paddingTop: 12, borderTopWidth: 1, borderColor: c.borderSubtle },
  title: { flexDirection: "row", flexWrap: "wrap", alignItems: "baseline", columnGap: 8 },
  row: { flexDirection: "row", gap: 8 },
  sentence: { ...text(12, c.textSecondary), lineHeight: 18 },
  note: { ...text(11, c.textSecondary), lineHeight: 16 },
}));
