import { StyleSheet, View } from "react-native";
import { useTranslations } from "use-intl";
import { backtestHref } from "../../backtest/backtestQuery";
import { formatBacktestPct, formatBacktestReturn, num } from "../../backtest/figureTexts";
import { HighDrawdownBadge } from "../../backtest/HighDrawdownBadge";
import { HIGH_DRAWDOWN_PCT } from "../../backtest/highDrawdown";
import type { MarketResult } from "../../backtest/strategyBacktest";
import type { EngineId, Tier } from "../../engine/catalog";
import { CANONICAL_SYMBOLS } from "../../market/symbols";
import { ArrowLink, AutoTable, returnTone, TableText, useTokens } from "../../ui";
import { formatOrDash } from "../../ui/format";

interface MarketsTableProps {
  engine: EngineId;
  tier: Tier;
  /** The best first; those without a return come last and have no rank. None while they are awaited. */
  markets: readonly MarketResult[] | undefined;
}

export function MarketsTable({ engine, tier, markets }: MarketsTableProps) {
  const t = useTranslations();
  const tokens = useTokens();
  return (
    <AutoTable
      tall
      pinned={[0, 1]}
      testID="strategy-markets-table"
      columns={[
        { head: t("strategyFrame.markets.colRank"), bar: 14 },
        { head: t("strategyFrame.markets.colMarket"), bar: 48 },
        { head: t("strategyFrame.markets.colReturn"), right: true, bar: 40 },
        { head: t("strategyFrame.markets.colMaxDrawdown"), right: true, bar: 36 },
        { head: t("strategyFrame.markets.colTrades"), right: true, bar: 28 },
        { head: t("strategyFrame.markets.colWinRate"), right: true, bar: 42 },
        { head: t("strategyFrame.markets.colProfitFactor"), right: true, bar: 28 },
        { head: t("strategyFrame.markets.colBacktest"), right: true },
      ]}
      awaited={markets ? 0 : CANONICAL_SYMBOLS.length}
      rows={markets?.map((market, at) => {
        const { symbol, totalReturnPct, maxDrawdownPct } = market;
        const href = backtestHref({ symbol, engine, tier });
        const spoken = t("strategyFrame.markets.openLabel", { symbol });
        return {
          key: symbol,
          testID: `strategy-markets-row-${symbol}`,
          to: href,
          hint: spoken,
          cells: [
            totalReturnPct === null ? "—" : `${at + 1}`,
            <TableText key="symbol" tone={tokens.brandPrimary}>
              {symbol}
            </TableText>,
            <TableText key="return" tone={tokens[returnTone(totalReturnPct)]}>
              {formatBacktestReturn(totalReturnPct)}
            </TableText>,
            <View key="drawdown" style={styles.drawdown}>
              <HighDrawdownBadge
                testID={`strategy-markets-high-dd-${symbol}`}
                drawdownPct={maxDrawdownPct}
                label={t("strategyFrame.markets.highDrawdown", { pct: HIGH_DRAWDOWN_PCT })}
              />
              <TableText>{formatBacktestPct(maxDrawdownPct)}</TableText>
            </View>,
            formatOrDash(market.trades, (trades) => trades.toFixed(0)),
            formatBacktestPct(market.winRatePct),
            num(market.profitFactor),
            <ArrowLink
              inRow
              key="backtest"
              testID={`strategy-markets-link-${symbol}`}
              label={t("strategyFrame.markets.open")}
              accessibilityLabel={spoken}
              to={href}
            />,
          ],
        };
      })}
    />
  );
}

const styles = StyleSheet.create({
  drawdown: { flexDirection: "row", alignItems: "center", gap: 4 },
});
