/*
 * Shows a finished run of the user's settings from its result alone: what was run, its figures,
 * its curves and some of its trades. The line that names the run is both displayed and announced,
 * so the two can't differ.
 */
import { StyleSheet, Text, View } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { pageSheets, returnTone, useAnnounced, useSheet } from "../../ui";
import { formatDecimals, formatOrDash } from "../../ui/format";
import { pct } from "../figureTexts";
import type { BacktestResult } from "../run/backtestResult";
import { RunCurves } from "../run/RunCurves";
import { type RunTileName, RunTiles } from "../run/RunTiles";
import { RunTrades } from "../run/RunTrades";
import { runPeriodText, tradesShowing } from "../run/runTexts";

/**
 * Goes to the table and to the text beside its heading, which would contradict each other if only
 * one of them changed.
 */
const LISTED_TRADES = 10;

const TILES: readonly RunTileName[] = [
  "total-return",
  "max-drawdown",
  "annual-return",
  "trades",
  "win-rate",
  "profit-factor",
  "sharpe",
  "exposure",
];

/** What the user's own settings came to. */
export function CustomResult({ result }: { result: BacktestResult }) {
  const t = useTranslations();
  const locale = useLocale();
  const page = useSheet(pageSheets);
  // The bar limit is mentioned only if the run was truncated; a run within its limits shows no
  // note.
  const { symbol, engine, timeframe, source, limits } = result;
  // When this text is empty, the heading stands alone.
  const showing = tradesShowing(t, result, LISTED_TRADES);
  const run = `${symbol} · ${formatOrDash(timeframe)} · ${runPeriodText(t, locale, result, source)}`;
  // Puts the total return ahead of the run's details, so that the outcome is heard first.
  useAnnounced(`${t("backtest.tile.totalReturn")} ${pct(result.metrics.totalReturnPct)}, ${run}`);
  return (
    <View testID="custom-bt-result" style={styles.result}>
      <Text testID="custom-bt-result-period" style={page.note}>
        {run}
      </Text>
      {limits.truncated && (
        <Text testID="custom-bt-truncated" style={page.note}>
          {t("customBacktest.truncated", {
            bars: formatOrDash(limits.maxBars, (bars) => formatDecimals(bars, locale, 0)),
          })}
        </Text>
      )}
      <RunTiles
        result={result}
        toneOf={(pct) => returnTone(pct, "textPrimary")}
        names={TILES}
        idPrefix="custom-bt"
        testID="custom-bt-tiles"
      />
      {engine === "grid" && <Text style={page.note}>{t("strategyFrame.gridWinNote")}</Text>}
      <RunCurves result={result} drawdownHeight={120} idPrefix="custom-bt" />
      <Text style={page.partTitle}>
        {t("backtest.tradesTitle")}
        {showing && <Text style={styles.showing}>{` ${showing}`}</Text>}
      </Text>
      <RunTrades result={result} most={LISTED_TRADES} testID="custom-bt-trades-table" />
    </View>
  );
}

/**
 * Text nested in the heading inherits its style, so the weight has to be set back to normal for
 * the addition.
 */
const styles = StyleSheet.create({
  result: { gap: 12 },
  showing: { fontWeight: "400" },
});
