import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { formatBacktestPct, formatBacktestReturn } from "../../backtest/figureTexts";
import { HighDrawdownBadge } from "../../backtest/HighDrawdownBadge";
import { HIGH_DRAWDOWN_PCT } from "../../backtest/highDrawdown";
import type { MarketResult } from "../../backtest/strategyBacktest";
import type { Tier } from "../../engine/catalog";
import type { AppLink } from "../../platform/appLink";
import { ArrowLink, Figure, pageSheets, returnTone, useSheet, useTokens } from "../../ui";
import type { TierLoad } from "./useTierRun";

interface TierLegendProps {
  tier: Tier;
  color: string;
  load: TierLoad;
  /** The daily figures, for what the run doesn't have. */
  row: MarketResult | undefined;
  href: AppLink;
}

/** Names a curve and says what the preset came to. */
export function TierLegend({ tier, color, load, row, href }: TierLegendProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const tokens = useTokens();
  const name = t(`strategy.preset.${tier}`);
  const isMissing = load === "missing";
  const own = load && !isMissing ? load.metrics : null;
  const totalReturn = own?.totalReturnPct ?? row?.totalReturnPct;
  const drawdown = own?.maxDrawdownPct ?? row?.maxDrawdownPct;
  return (
    <View testID={`strategy-equity-legend-${tier}`} style={[page.outline, styles.card]}>
      <View style={styles.row}>
        <View style={[styles.swatch, { backgroundColor: color }, isMissing && styles.faded]} />
        <Text style={page.boxTitle}>{name}</Text>
      </View>
      {isMissing ? (
        <Text style={page.smallPrint}>{t("strategyFrame.equity.missing")}</Text>
      ) : (
        <View style={styles.row}>
          <Figure
            label={t("backtest.tile.totalReturn")}
            value={formatBacktestReturn(totalReturn)}
            tone={tokens[returnTone(totalReturn)]}
            size={14}
            testID={`strategy-equity-return-${tier}`}
          />
          <Figure
            label={t("backtest.tile.maxDrawdown")}
            value={formatBacktestPct(drawdown)}
            mark={
              <HighDrawdownBadge
                testID={`strategy-equity-high-dd-${tier}`}
                drawdownPct={drawdown}
                label={t("strategyFrame.equity.highDrawdown", { pct: HIGH_DRAWDOWN_PCT })}
              />
            }
            size={14}
            testID={`strategy-equity-dd-${tier}`}
          />
        </View>
      )}
      {load === null && (
        <Text style={page.smallPrint}>{t("strategyFrame.equity.curveUnavailable")}</Text>
      )}
      {!isMissing && (
        <ArrowLink
          testID={`strategy-equity-open-${tier}`}
          label={t("strategyFrame.openBacktest")}
          accessibilityLabel={`${t("strategyFrame.openBacktest")} · ${name}`}
          to={href}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8, padding: 12 },
  row: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 8 },
  swatch: { width: 14, height: 3, borderRadius: 2 },
  faded: { opacity: 0.4 },
});
