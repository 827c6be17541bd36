import { StyleSheet, Text, View } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import type { BacktestQuery } from "../../backtest/backtestQuery";
import { datasetSource } from "../../backtest/datasets";
import type { BacktestResult } from "../../backtest/run/backtestResult";
import { RunCurves } from "../../backtest/run/RunCurves";
import { type RunTileName, RunTiles } from "../../backtest/run/RunTiles";
import { runPeriodText } from "../../backtest/run/runTexts";
import type { useBacktestResult } from "../../backtest/run/useBacktestResult";
import { buildCreateBotHref } from "../../bots/createBotLink";
import { Btn, Card, changeTone, go, pageSheets, StatePanel, useSheet } from "../../ui";
import { formatOrDash } from "../../ui/format";
import { Settings } from "./Settings";
import { Unavailable } from "./Unavailable";

interface ResultPanelProps {
  query: BacktestQuery;
  detail: ReturnType<typeof useBacktestResult>;
}

/** The backtest that was asked for, or what there is to say while there is none. */
export function ResultPanel({ query, detail }: ResultPanelProps) {
  const t = useTranslations("backtest");
  const page = useSheet(pageSheets);
  if (detail === undefined) {
    return (
      <View role="status" testID="bt-loading" style={styles.loading}>
        <Text style={page.paragraph}>{t("loading")}</Text>
      </View>
    );
  }
  if (detail === null) return <Unavailable dataset={query.source} />;
  if (detail === "missing") return <StatePanel testID="bt-missing" note={t("missing")} />;
  return <ResultCard query={query} result={detail} />;
}

const TILES: readonly RunTileName[] = [
  "total-return",
  "max-drawdown",
  "annual-return",
  "win-rate",
  "trades",
  "profit-factor",
  "sharpe",
  "exposure",
];

function ResultCard({ query, result }: { query: BacktestQuery; result: BacktestResult }) {
  const t = useTranslations();
  const locale = useLocale();
  const { engine, tier, symbol, source } = query;
  const title = [
    t(`strategy.${engine}.name`),
    t(`leaderboard.stance.${tier}`),
    `${result.symbol}\u00a0·\u00a0${formatOrDash(result.timeframe)}`,
  ];
  const createLink = buildCreateBotHref({
    strategy: engine,
    symbol,
    preset: tier,
    capital: result.investmentUsd ?? undefined,
  });
  return (
    <Card
      testID="bt-result"
      title={<Text testID="bt-result-title">{title.join("\u00a0· ")}</Text>}
      subtitle={
        <Text testID="bt-period">{runPeriodText(t, locale, result, datasetSource(source))}</Text>
      }
      end={
        <Btn
          kind="primary"
          role="link"
          label={t("backtest.useSettings")}
          onPress={() => go(createLink)}
          testID="bt-use-settings"
        />
      }
    >
      <RunTiles
        result={result}
        toneOf={(pct) => changeTone(pct, "textPrimary")}
        names={TILES}
        idPrefix="tile"
        testID="bt-tiles"
      />
      <RunCurves result={result} drawdownHeight={140} idPrefix="bt" />
      <Settings result={result} />
    </Card>
  );
}

const styles = StyleSheet.create({
  loading: { alignItems: "center", paddingVertical: 48 },
});
