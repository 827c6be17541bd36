import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { BacktestCard } from "../../backtest/BacktestCard";
import { backtestHref } from "../../backtest/backtestQuery";
import { presetName } from "../../backtest/boards/boardTexts";
import type { LeaderboardTab } from "../../backtest/boards/leaderboardQuery";
import type { LeaderboardEntry } from "../../backtest/boards/rankPresetBoard";
import { type BacktestSource, sourceName } from "../../backtest/datasets";
import { pct, plainPct } from "../../backtest/figureTexts";
import { ArrowLink, Btn, changeTone, go, pageSheets, useSheet, useTokens } from "../../ui";
import { formatOrDash } from "../../ui/format";
import { FigureLine } from "./FigureLine";
import { RankBox } from "./RankBox";

interface PresetRowProps {
  entry: LeaderboardEntry;
  kind: LeaderboardTab;
  source: BacktestSource;
  /** The market that the presets have to fit, on the board that ranks by it. */
  fitSymbol?: string;
  /** The form that makes a bot of the preset. */
  createHref: string;
  onDetail(): void;
}

/** An official preset on the board: its place, the figures that gave it that, and the rest quietly. */
export function PresetRow(props: PresetRowProps) {
  const { entry, kind, source, fitSymbol, createHref, onDetail } = props;
  const { presetId, strategyId, tier, rank, figures, fitScore, marketReturnPct } = entry;
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const tokens = useTokens();
  const toneOf = (value: number | null | undefined) => tokens[changeTone(value, "textPrimary")];
  const best = figures?.best;

  const medianReturn = {
    label: t("leaderboard.medianReturn"),
    value: pct(figures?.medianReturnPct),
    tone: toneOf(figures?.medianReturnPct),
    size: kind === "return" ? 18 : 14,
    testID: "leaderboard-roi",
  };
  const worstDrawdown = {
    label: t("leaderboard.worstDrawdown"),
    value: plainPct(figures?.worstDrawdownPct),
    size: kind === "stability" ? 18 : 14,
    testID: "leaderboard-maxdd",
  };
  const fitFigures = fitSymbol && [
    {
      label: t("leaderboard.fit.score", { symbol: fitSymbol }),
      value: formatOrDash(fitScore, (score) => `${Math.round(score)}`),
      size: 18,
      testID: "lb-fit-score",
    },
    {
      label: t("leaderboard.fit.marketReturn", { symbol: fitSymbol }),
      value: pct(marketReturnPct),
      tone: toneOf(marketReturnPct),
      size: 14,
      testID: "lb-fit-market-return",
    },
  ];

  return (
    <BacktestCard
      filled
      testID={`leaderboard-row-${presetId}`}
      title={presetName(t, strategyId, tier)}
      start={<RankBox testID="leaderboard-rank" rank={rank} />}
      figures={[fitFigures || [medianReturn, worstDrawdown]]}
    >
      <View>
        {fitFigures && <FigureLine figures={[medianReturn, worstDrawdown]} />}
        <FigureLine
          figures={[
            {
              label: t("leaderboard.profitableMarkets"),
              value: formatOrDash(figures, ({ profitable: count, symbols: total }) =>
                t("leaderboard.profitableValue", { count, total }),
              ),
              testID: "leaderboard-profitable",
            },
            {
              label: t("leaderboard.trades"),
              value: formatOrDash(figures?.trades),
              testID: "leaderboard-trades",
            },
          ]}
        />
        {best && (
          <View testID="leaderboard-best" style={styles.best}>
            <Text style={page.smallPrint}>
              {t("leaderboard.bestMarket", {
                symbol: best.symbol,
                value: pct(best.totalReturnPct),
              })}
            </Text>
            <ArrowLink
              label={t("leaderboard.bt.cardOpen")}
              to={backtestHref({ symbol: best.symbol, engine: strategyId, tier }, source)}
            />
          </View>
        )}
        <Text testID={figures ? undefined : "leaderboard-no-result"} style={page.smallPrint}>
          {figures
            ? t("leaderboard.rowMeta", {
                source: sourceName(t, source),
                days: formatOrDash(figures.days, (days) => `${Math.round(days)}`),
                tf: formatOrDash(figures.timeframe),
                symbols: figures.symbols,
              })
            : t("backtest.missing")}
        </Text>
        <FigureLine
          figures={[
            { label: t("leaderboard.stanceLabel"), value: t(`leaderboard.stance.${tier}`) },
            { label: t("leaderboard.sourceLabel"), value: t("leaderboard.sourceOfficial") },
          ]}
        />
      </View>
      <View style={styles.buttons}>
        <Btn
          label={t("leaderboard.detail")}
          onPress={onDetail}
          testID={`leaderboard-detail-${presetId}`}
        />
        <Btn
          kind="primary"
          role="link"
          label={t("leaderboard.use")}
          onPress={() => go(createHref)}
          testID={`leaderboard-use-cta-${presetId}`}
        />
      </View>
    </BacktestCard>
  );
}

const styles = StyleSheet.create({
  best: { flexDirection: "row", flexWrap: "wrap", columnGap: 8 },
  buttons: { flexDirection: "row", justifyContent: "flex-end", gap: 8 },
});
