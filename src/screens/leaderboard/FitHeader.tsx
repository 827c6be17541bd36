import { StyleSheet, Text, View } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { formatBarTime } from "../../market/clock/barTime";
import type { SymbolRegimeState } from "../../market/regime/useSymbolRegime";
import { type CanonicalSymbol, SYMBOL_OPTIONS } from "../../market/symbols";
import { pageSheets, SelectField, useShare, useSheet, useTokens } from "../../ui";

interface FitHeaderProps {
  symbol: CanonicalSymbol;
  regime: SymbolRegimeState;
  onSymbol(symbol: CanonicalSymbol): void;
}

/** The market that the presets have to fit, and how it behaves. */
export function FitHeader({ symbol, regime, onSymbol }: FitHeaderProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const choiceShare = useShare(35);
  const readingShare = useShare(55);
  return (
    <View testID="lb-fit" style={[page.panel, styles.header]}>
      <View style={styles.market}>
        <View style={choiceShare}>
          <SelectField
            label={t("leaderboard.fit.marketLabel")}
            options={SYMBOL_OPTIONS}
            value={symbol}
            onChange={onSymbol}
            testID="lb-fit-symbol"
          />
        </View>
        <View style={[styles.reading, readingShare]}>
          {regime.status === "ready" ? (
            <Reading symbol={symbol} {...regime} />
          ) : (
            <Text testID={`lb-fit-${regime.status}`} style={page.note}>
              {regime.status === "loading"
                ? t("markets.regimeLoading")
                : t("leaderboard.fit.unavailable", { symbol })}
            </Text>
          )}
        </View>
      </View>
      <Text style={page.smallPrint}>{t("leaderboard.fit.explain")}</Text>
    </View>
  );
}

type ReadingProps = Extract<SymbolRegimeState, { status: "ready" }> & { symbol: string };

function Reading({ symbol, entry, failed }: ReadingProps) {
  const t = useTranslations();
  const locale = useLocale();
  const page = useSheet(pageSheets);
  const { loss, textPrimary } = useTokens();
  return (
    <Text testID="lb-fit-reading" style={[page.note, { color: textPrimary }]}>
      {t("leaderboard.fit.reading", {
        symbol,
        regime: t(`marketEnv.${entry.regime}`),
        time: formatBarTime(entry.lastBarTime, "broker", locale).text,
        clock: t("backtest.serverTime"),
      })}
      {(entry.stale || failed) && (
        <Text testID="lb-fit-stale" style={{ color: loss }}>
          {`  ${t("markets.regimeStale")}`}
        </Text>
      )}
    </Text>
  );
}

const styles = StyleSheet.create({
  header: { gap: 8, padding: 12 },
  reading: { maxWidth: "100%" },
  /** As high as the longest reading, so that nothing moves when it comes. */
  market: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 12, minHeight: 72 },
});
