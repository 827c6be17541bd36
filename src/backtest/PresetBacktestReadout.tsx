import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { EngineId, FormTier } from "../engine/catalog";
import type { Translate } from "../messages/catalogs";
import type { Answer } from "../platform/requests/askAgain";
import { ArrowLink, Figure, pageSheets, useSheet, useTokens } from "../ui";
import { backtestHref } from "./backtestQuery";
import {
  formatBacktestPct,
  formatBacktestReturn,
  formatTierDrawdown,
  formatTierReturn,
} from "./figureTexts";
import { type StrategyBacktest, tierSummary } from "./strategyBacktest";
import { useStrategyBacktest } from "./useStrategyBacktest";

interface PresetBacktestReadoutProps {
  engine: EngineId;
  /** "custom" for the user's own settings, which no daily backtest covers. */
  tier: FormTier;
  symbol: string;
}

/** What the daily backtest says of a preset: over all markets, and on one. */
export function PresetBacktestReadout(preset: PresetBacktestReadoutProps) {
  const { engine, tier, symbol } = preset;
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const { gain, loss } = useTokens();
  const backtest = useStrategyBacktest();
  const days = backtest?.days ?? null;
  const summary = tierSummary(backtest, engine, tier);
  const hasLost = (summary?.medianReturnPct ?? 0) < 0;
  return (
    <View testID="preset-backtest" style={styles.readout}>
      <View style={styles.head}>
        <Text style={page.boxTitle}>{t("strategyFrame.realTitle")}</Text>
        {tier !== "custom" && (
          <ArrowLink
            label={t("strategyFrame.openBacktest")}
            to={backtestHref({ symbol, engine, tier })}
            testID="preset-backtest-link"
          />
        )}
      </View>
      {/* Keeps its line while the results are on their way. */}
      {(backtest === undefined || days !== null) && (
        <Text style={page.note}>
          {backtest && days !== null
            ? t("strategyFrame.realSubtitle", { days, symbols: backtest.symbols })
            : " "}
          {backtest?.sample && (
            <Text testID="preset-backtest-sample" style={styles.sample}>
              {`  ${t("strategyFrame.sample")}`}
            </Text>
          )}
        </Text>
      )}
      <View style={styles.figures}>
        <Figure
          boxed
          label={t("strategyFrame.medianReturn")}
          value={formatTierReturn(summary)}
          tone={hasLost ? loss : gain}
          testID="expected-return-readout"
        />
        <Figure
          boxed
          label={t("strategyFrame.worstDd")}
          value={formatTierDrawdown(summary)}
          tone={loss}
          testID="max-drawdown-readout"
        />
      </View>
      <Text testID="backtest-symbol-row" style={[page.note, styles.onSymbol]}>
        {symbolResult(t, preset, backtest)}
      </Text>
    </View>
  );
}

/** The preset on the chosen market alone, or why there is nothing to say. */
function symbolResult(
  t: Translate,
  { engine, tier, symbol }: PresetBacktestReadoutProps,
  backtest: Answer<StrategyBacktest>,
): string {
  if (backtest === undefined) return t("strategyFrame.loading");
  if (backtest === null) return t("strategyFrame.unavailable");
  if (tier === "custom") return t("createBot.customNoBacktest");
  const result = backtest.markets[engine][tier].find((market) => market.symbol === symbol);
  if (!result) return t("createBot.symbolMissing", { symbol });
  const { totalReturnPct, maxDrawdownPct, trades } = result;
  return t("createBot.symbolResult", {
    symbol,
    ret: formatBacktestReturn(totalReturnPct),
    dd: formatBacktestPct(maxDrawdownPct),
    trades: trades ?? 0,
  });
}

const styles = StyleSheet.create({
  readout: { gap: 8 },
  head: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    justifyContent: "space-between",
    columnGap: 8,
  },
  sample: { fontSize: 11 },
  figures: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
  /** Two lines, as a result takes on a phone, so that nothing moves when it comes. */
  onSymbol: { minHeight: 36 },
});
