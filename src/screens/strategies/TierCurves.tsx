import { StyleSheet, View } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { backtestHref } from "../../backtest/backtestQuery";
import type { MarketResult } from "../../backtest/strategyBacktest";
import { TierEquityChart } from "../../charts/TierEquityChart";
import { type EngineId, TIERS, type Tier } from "../../engine/catalog";
import { chartTimeZone } from "../../market/clock/barTime";
import { EmptyBox } from "../../ui";
import { CurvesPeriod } from "./CurvesPeriod";
import { shownRuns } from "./shownRuns";
import { TierLegend } from "./TierLegend";
import { type TierLoad, useTierRun } from "./useTierRun";

const CHART_HEIGHT = 220;

const TIER_COLORS: Record<Tier, string> = {
  conservative: "#60A5FA",
  balanced: "#F59E0B",
  aggressive: "#C084FC",
};

interface TierCurvesProps {
  engine: EngineId;
  symbol: string;
  /** The daily figures of every market. */
  markets: Record<Tier, MarketResult[]>;
}

/** The curves of an engine's presets on one market, each drawn as soon as it is there. */
export function TierCurves({ engine, symbol, markets }: TierCurvesProps) {
  const t = useTranslations();
  const locale = useLocale();
  const runs: Record<Tier, TierLoad> = {
    conservative: useTierRun({ engine, symbol, tier: "conservative" }),
    balanced: useTierRun({ engine, symbol, tier: "balanced" }),
    aggressive: useTierRun({ engine, symbol, tier: "aggressive" }),
  };
  const { runs: shown, clock, period, lack } = shownRuns(runs);
  return (
    <>
      {lack ? (
        <EmptyBox testID={`strategy-equity-${lack}`} height={CHART_HEIGHT}>
          {t(`strategyFrame.equity.${lack === "empty" ? "noData" : lack}`)}
        </EmptyBox>
      ) : (
        <TierEquityChart
          testId="strategy-equity-chart"
          lines={shown.map(({ tier, run }) => ({
            id: tier,
            color: TIER_COLORS[tier],
            points: run.equity,
          }))}
          locale={locale}
          timeZone={chartTimeZone(clock)}
          height={CHART_HEIGHT}
          label={t("strategyFrame.equity.chartLabel", { symbol })}
        />
      )}
      {(period || lack === "loading") && <CurvesPeriod period={period} clock={clock} />}
      <View style={styles.legends}>
        {TIERS.map((tier) => (
          <TierLegend
            key={tier}
            tier={tier}
            color={TIER_COLORS[tier]}
            load={runs[tier]}
            row={markets[tier].find((market) => market.symbol === symbol)}
            href={backtestHref({ symbol, engine, tier })}
          />
        ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({ legends: { gap: 8 } });
