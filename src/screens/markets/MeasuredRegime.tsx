import { StyleSheet, Text, View } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { regimeTexts } from "../../market/regime/regimeTexts";
import type { SymbolRegimeState } from "../../market/regime/useSymbolRegime";
import { changeTone, Figure, pageSheets, useSheet, useTokens } from "../../ui";
import { regimeLabel } from "./regimeLabel";

/** The figures that say what kind of market a symbol is in. */
export function MeasuredRegime({ regime }: { regime: SymbolRegimeState }) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const tokens = useTokens();
  const { metrics, stale } = regime.entry ?? {};
  const texts = regimeTexts(regime.entry, t, useLocale());
  return (
    <View testID="market-regime-measures" style={styles.section}>
      <View style={styles.title}>
        <Text accessibilityRole="header" style={page.sectionTitle}>
          {t("markets.measuredTitle")}
        </Text>
        {stale && (
          <Text testID="market-regime-stale" style={page.smallPrint}>
            {t("markets.regimeStale")}
          </Text>
        )}
      </View>
      {metrics ? (
        <>
          <View style={styles.row}>
            <Figure size={13} {...texts.netMove} tone={tokens[changeTone(metrics.netMovePct)]} />
            <Figure size={13} {...texts.efficiency} />
          </View>
          <View style={styles.row}>
            <Figure size={13} {...texts.volatilityRank} />
            <Figure size={13} {...texts.hourlyRange} />
          </View>
          {texts.breakout && (
            <Text testID="market-regime-breakout" style={page.note}>
              {texts.breakout}
            </Text>
          )}
          <Text style={page.smallPrint}>{texts.basis}</Text>
        </>
      ) : (
        <Text style={[page.note, regime.status === "loading" && styles.awaited]}>
          {regimeLabel(regime, t)}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 10 },
  title: { flexDirection: "row", flexWrap: "wrap", alignItems: "baseline", columnGap: 8 },
  row: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
  // The room of the figures on their way.
  awaited: { minHeight: 112 },
});
