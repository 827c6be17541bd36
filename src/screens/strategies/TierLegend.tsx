import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { formatBacktestPct, formatBacktestReturn } from "../../backtest/figureTexts";
import { HighDrawdownMark } from "../../backtest/HighDrawdownMark";
import { HIGH_DRAWDOWN_PCT } from "../../backtest/highDrawdown";
import { signedTone } from "../../backtest/signedTone";
import type { MarketResult } from "../../backtest/strategyBacktest";
import type { Tier } from "../../bots/catalog";
import { ArrowLink, figures, pageSheets, text, themed, useSheet, useTokens } from "../../ui";
import type { TierRun } from "./useTierRun";

interface TierLegendProps {
  tier: Tier;
  color: string;
  run: TierRun;
  /** The daily figures, for what the run doesn't have. */
  row: MarketResult | undefined;
  href: string;
}

/** Names a curve and says what the preset came to. */
export function TierLegend({ tier, color, run, row, href }: TierLegendProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const styles = useSheet(sheets);
  const tokens = useTokens();
  const isMissing = run === "missing";
  const own = typeof run === "string" ? null : run.metrics;
  const totalReturn = own?.totalReturnPct ?? row?.totalReturnPct;
  const drawdown = own?.maxDrawdownPct ?? row?.maxDrawdownPct;
  return (
    <View testID={`strategy-equity-legend-${tier}`} style={[page.outline, styles.card]}>
      <View style={[styles.row, styles.head]}>
        <View style={[styles.swatch, { backgroundColor: color }, isMissing && styles.faded]} />
        <Text style={styles.name}>{t(`strategy.preset.${tier}`)}</Text>
        {!isMissing && (
          <ArrowLink
            testID={`strategy-equity-open-${tier}`}
            label={t("strategyFrame.openBacktest")}
            to={href}
          />
        )}
      </View>
      {isMissing ? (
        <Text style={styles.note}>{t("strategyFrame.equity.missing")}</Text>
      ) : (
        <View style={styles.row}>
          <View style={styles.figure}>
            <Text style={styles.note}>{t("backtest.tile.totalReturn")}</Text>
            <Text
              testID={`strategy-equity-return-${tier}`}
              style={[styles.value, { color: tokens[signedTone(totalReturn)] }]}
            >
              {formatBacktestReturn(totalReturn)}
            </Text>
          </View>
          <View style={styles.figure}>
            <Text style={styles.note}>{t("backtest.tile.maxDrawdown")}</Text>
            <View style={styles.drawdown}>
              <HighDrawdownMark
                testID={`strategy-equity-high-dd-${tier}`}
                drawdownPct={drawdown}
                label={t("strategyFrame.equity.highDrawdown", { pct: HIGH_DRAWDOWN_PCT })}
              />
              <Text testID={`strategy-equity-dd-${tier}`} style={styles.value}>
                {formatBacktestPct(drawdown)}
              </Text>
            </View>
          </View>
        </View>
      )}
      {run === "error" && (
        <Text style={styles.note}>{t("strategyFrame.equity.curveUnavailable")}</Text>
      )}
    </View>
  );
}

const sheets = themed((c) => ({
  card: { gap: 8, padding: 12 },
  row: { flexDirection: "row", alignItems: "center", gap: 8 },
  head: { flexWrap: "wrap" },
  swatch: { width: 14, height: 3, borderRadius: 2 },
  faded: { opacity: 0.4 },
  name: { ...text(13, c.textPrimary, "600"), flexGrow: 1 },
  figure: { flex: 1, gap: 2 },
  drawdown: { flexDirection: "row", alignItems: "center", gap: 4 },
  value: { ...text(14, c.textPrimary, "600"), ...figures },
  note: text(11, c.textSecondary),
}));
