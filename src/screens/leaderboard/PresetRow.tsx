import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { BacktestCard } from "../../backtest/BacktestCard";
import { backtestHref } from "../../backtest/backtestQuery";
import { presetName } from "../../backtest/boards/boardTexts";
import type { LeaderboardTab } from "../../backtest/boards/leaderboardQuery";
import type { LeaderboardEntry } from "../../backtest/boards/rankPresetBoard";
import { type BacktestSource, sourceName } from "../../backtest/datasets";
import { pct, plainPct } from "../../backtest/figureTexts";
import {
  ArrowLink,
  Btn,
  changeTone,
  Figure,
  inTwoLines,
  pageSheets,
  ReadTogether,
  useShare,
  useSheet,
  useTokens,
} from "../../ui";
import { formatOrDash } from "../../ui/format";
import { FigureLine } from "./FigureLine";
import { RankBox } from "./RankBox";
import { UseParametersBtn } from "./UseParametersBtn";

interface PresetRowProps {
  entry: LeaderboardEntry;
  /** What the board ranks by. */
  kind: LeaderboardTab;
  source: BacktestSource;
  /** The market that the presets have to fit, on the board that ranks by it. */
  fitSymbol?: string;
  capital: string | null;
  onDetail(presetId: string): void;
}

/** An official preset: its place, the figures that gave it that, and the rest quietly. */
export function PresetRow(props: PresetRowProps) {
  const { entry, kind, source, fitSymbol, capital, onDetail } = props;
  const { presetId, strategyId, tier, figures, fitScore, marketReturnPct } = entry;
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const tokens = useTokens();
  const figuresShare = useShare(48);
  const name = presetName(t, strategyId, tier);
  const best = figures?.best;

  const overall = [
    {
      label: t("leaderboard.medianReturn"),
      value: pct(figures?.medianReturnPct),
      tone: tokens[changeTone(figures?.medianReturnPct, "textPrimary")],
      isStrong: kind === "return",
      testID: "leaderboard-roi",
    },
    {
      label: t("leaderboard.worstDrawdown"),
      value: plainPct(figures?.worstDrawdownPct),
      isStrong: kind === "stability",
      testID: "leaderboard-maxdd",
    },
  ];
  // Broken beside the market, else a narrow phone breaks a Chinese word.
  const onMarket = fitSymbol && [
    {
      label: inTwoLines(t("leaderboard.fit.score", { symbol: fitSymbol }), 8),
      value: formatOrDash(fitScore, (score) => `${Math.round(score)}`),
      isStrong: true,
      testID: "lb-fit-score",
    },
    {
      label: inTwoLines(t("leaderboard.fit.marketReturn", { symbol: fitSymbol }), 8),
      value: pct(marketReturnPct),
      tone: tokens[changeTone(marketReturnPct, "textPrimary")],
      testID: "lb-fit-market-return",
    },
  ];
  const extent = [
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
  ];
  const origin = [
    { label: t("leaderboard.stanceLabel"), value: t(`leaderboard.stance.${tier}`) },
    { label: t("leaderboard.sourceLabel"), value: t("leaderboard.sourceOfficial") },
  ];

  return (
    <BacktestCard
      filled
      testID={`leaderboard-row-${presetId}`}
      title={name}
      start={<RankBox testID="leaderboard-rank" rank={entry.rank} />}
      end={
        <View style={[styles.figures, figuresShare]}>
          {(onMarket || overall).map((figure) => (
            <Figure key={figure.label} size={16} style={styles.figure} {...figure} />
          ))}
        </View>
      }
      actions={
        <>
          <Btn
            label={t("leaderboard.detail")}
            accessibilityLabel={`${t("leaderboard.detail")} · ${name}`}
            onPress={() => onDetail(presetId)}
            testID={`leaderboard-detail-${presetId}`}
          />
          <UseParametersBtn
            engine={strategyId}
            tier={tier}
            symbol={fitSymbol}
            capital={capital}
            testID={`leaderboard-use-cta-${presetId}`}
          />
        </>
      }
    >
      <View>
        {onMarket && <FigureLine figures={overall} />}
        <FigureLine figures={extent} />
        {best && (
          <ReadTogether style={styles.best}>
            <Text testID="leaderboard-best" style={page.smallPrint}>
              {t("leaderboard.bestMarket", {
                symbol: best.symbol,
                value: pct(best.totalReturnPct),
              })}
            </Text>
            <ArrowLink
              label={t("leaderboard.bt.cardOpen")}
              accessibilityLabel={`${t("leaderboard.bt.cardOpen")} · ${best.symbol} · ${name}`}
              to={backtestHref({ symbol: best.symbol, engine: strategyId, tier }, source)}
            />
          </ReadTogether>
        )}
        {figures ? (
          <Text style={page.smallPrint}>
            {t("leaderboard.rowMeta", {
              source: sourceName(t, source),
              days: formatOrDash(figures.days, (days) => `${Math.round(days)}`),
              tf: formatOrDash(figures.timeframe),
              symbols: figures.symbols,
            })}
          </Text>
        ) : (
          <Text testID="leaderboard-no-result" style={page.smallPrint}>
            {t("backtest.missing")}
          </Text>
        )}
        <FigureLine figures={origin} />
      </View>
    </BacktestCard>
  );
}

const styles = StyleSheet.create({
  /** Below those of the card above, like the columns of a table. */
  figures: { flexDirection: "row", alignItems: "flex-end", gap: 8 },
  /** The one with the longer name mostly has the longer value too, and neither value breaks. */
  figure: { flexBasis: "auto", minWidth: 69 },
  best: { flexDirection: "row", flexWrap: "wrap", columnGap: 8 },
});
