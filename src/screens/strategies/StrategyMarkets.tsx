import { useState } from "react";
import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { backtestHref } from "../../backtest/backtestQuery";
import { STRATEGY_BACKTEST_SOURCE } from "../../backtest/datasets";
import { formatBacktestPct, formatBacktestReturn, num } from "../../backtest/figureTexts";
import { HighDrawdownMark } from "../../backtest/HighDrawdownMark";
import { HIGH_DRAWDOWN_PCT } from "../../backtest/highDrawdown";
import { signedTone } from "../../backtest/signedTone";
import type { StrategyBacktestState } from "../../backtest/useStrategyBacktest";
import { type EngineId, TIERS, type Tier } from "../../bots/catalog";
import {
  ArrowLink,
  AutoTable,
  ButtonGroup,
  Card,
  pageSheets,
  TableText,
  themed,
  useSheet,
  useTokens,
} from "../../ui";
import { formatOrDash } from "../../ui/format";
import { EmptyBox } from "./EmptyBox";

/** Of the table and the notes below it. */
const TABLE_HEIGHT = 500;

interface StrategyMarketsProps {
  engine: EngineId;
  backtest: StrategyBacktestState;
}

/** How one preset of an engine did on each market. */
export function StrategyMarkets({ engine, backtest }: StrategyMarketsProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const tokens = useTokens();
  const [tier, setTier] = useState<Tier>("balanced");
  const isLoading = backtest.status === "loading";
  const results = backtest.status === "ready" ? backtest.data : null;
  const markets = results?.markets[engine][tier] ?? [];
  return (
    <Card
      testID={`strategy-markets-${engine}`}
      title={t("strategyFrame.markets.title")}
      subtitle={
        isLoading
          ? " "
          : results?.days != null &&
            markets.length > 0 &&
            t("strategyFrame.markets.subtitle", { symbols: markets.length, days: results.days })
      }
    >
      <ButtonGroup
        label={t("strategyFrame.markets.tierLabel")}
        labelHidden
        look="tinted"
        columns={3}
        options={TIERS.map((id) => ({ id, label: t(`strategy.preset.${id}`) }))}
        value={tier}
        onChange={setTier}
        testPrefix="strategy-markets-tab"
      />
      {isLoading ? (
        <EmptyBox testID="strategy-markets-loading" height={TABLE_HEIGHT}>
          {t("strategyFrame.loading")}
        </EmptyBox>
      ) : markets.length === 0 ? (
        <Text testID={`strategy-markets-${results ? "empty" : "unavailable"}`} style={page.note}>
          {t(results ? "strategyFrame.markets.empty" : "strategyFrame.unavailable")}
        </Text>
      ) : (
        <>
          <AutoTable
            roomy
            testID="strategy-markets-table"
            columns={[
              { head: t("strategyFrame.markets.colRank") },
              { head: t("strategyFrame.markets.colMarket") },
              { head: t("strategyFrame.markets.colReturn"), right: true },
              { head: t("strategyFrame.markets.colMaxDrawdown"), right: true },
              { head: t("strategyFrame.markets.colTrades"), right: true },
              { head: t("strategyFrame.markets.colWinRate"), right: true },
              { head: t("strategyFrame.markets.colProfitFactor"), right: true },
              { head: t("strategyFrame.markets.colBacktest"), right: true },
            ]}
            rows={markets.map((market, at) => {
              const { symbol, totalReturnPct, maxDrawdownPct } = market;
              return {
                key: symbol,
                testID: `strategy-markets-row-${symbol}`,
                cells: [
                  totalReturnPct === null ? "—" : `${at + 1}`,
                  symbol,
                  <TableText key="return" tone={tokens[signedTone(totalReturnPct)]}>
                    {formatBacktestReturn(totalReturnPct)}
                  </TableText>,
                  <View key="drawdown" style={sheet.drawdown}>
                    <HighDrawdownMark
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
                    key="backtest"
                    testID={`strategy-markets-link-${symbol}`}
                    label={t("strategyFrame.markets.open")}
                    accessibilityLabel={t("strategyFrame.markets.openLabel", { symbol })}
                    to={backtestHref({ symbol, engine, tier }, STRATEGY_BACKTEST_SOURCE)}
                  />,
                ],
              };
            })}
          />
          <Text testID="strategy-markets-note" style={page.note}>
            {t("strategyFrame.markets.note")}
          </Text>
          {engine === "grid" && (
            <Text testID="strategy-markets-grid-note" style={page.note}>
              {t("strategyFrame.gridWinNote")}
            </Text>
          )}
        </>
      )}
    </Card>
  );
}

const sheets = themed(() => ({
  drawdown: { flexDirection: "row", alignItems: "center", gap: 4 },
}));
