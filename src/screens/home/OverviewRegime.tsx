import { StyleSheet, Text } from "react-native";
import { useTranslations } from "use-intl";
import { marketHref } from "../../bots/pageLinks";
import type { Regime } from "../../market/regime/regime";
import type { SymbolRegimeState } from "../../market/regime/useSymbolRegime";
import { go, useSheet } from "../../ui";
import { homeSheets } from "./homeSheets";
import { InsightBlock } from "./InsightBlock";
import { MoreLink } from "./MoreLink";
import { RegimeMeasures } from "./RegimeMeasures";
import { type Tone, ToneTag } from "./ToneTag";

const REGIME_TAG: Record<Regime, Tone> = {
  ranging: "blue",
  trending_up: "green",
  trending_down: "red",
  breakout: "gold",
  high_volatility: "gold",
};

interface OverviewRegimeProps {
  symbol: string;
  regime: SymbolRegimeState;
}

/** What kind of market a symbol is in, and which engine suits it. */
export function OverviewRegime({ symbol, regime }: OverviewRegimeProps) {
  const t = useTranslations();
  const home = useSheet(homeSheets);
  const { entry } = regime;
  const isOlder = regime.status === "ready" && (regime.failed || regime.entry.stale);
  return (
    <InsightBlock
      testID="hv2-insights-regime"
      title={t("markets.measuredTitle")}
      tag={
        entry && <ToneTag tone={REGIME_TAG[entry.regime]}>{t(`marketEnv.${entry.regime}`)}</ToneTag>
      }
    >
      {entry?.metrics || regime.status === "loading" ? (
        <>
          <RegimeMeasures reading={entry} />
          {isOlder && (
            <Text testID="hv2-insights-regime-stale" style={[home.smallPrint, home.warning]}>
              {t("markets.regimeStale")}
            </Text>
          )}
          <MoreLink
            label={t("overview.regime.open")}
            onPress={() => go(marketHref(symbol))}
            style={styles.open}
          />
        </>
      ) : (
        <Text style={home.paragraph}>{t("markets.regimeUnavailable")}</Text>
      )}
    </InsightBlock>
  );
}

const styles = StyleSheet.create({ open: { alignSelf: "flex-start" } });
