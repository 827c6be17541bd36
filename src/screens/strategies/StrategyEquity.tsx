import { useState } from "react";
import { Text } from "react-native";
import { useTranslations } from "use-intl";
import type { StrategyBacktest } from "../../backtest/strategyBacktest";
import type { EngineId } from "../../engine/catalog";
import { CANONICAL_SYMBOLS } from "../../market/symbols";
import type { Answer } from "../../platform/requests/askAgain";
import { Card, EmptyBox, pageSheets, SelectField, useSheet } from "../../ui";
import { CurvesPeriod } from "./CurvesPeriod";
import { equityMarkets, firstEquityMarket } from "./equityMarkets";
import { TierCurves } from "./TierCurves";

/** Of the chart and what is said of its lines, but for their period. */
const CURVES_HEIGHT = 590;

interface StrategyEquityProps {
  engine: EngineId;
  backtest: Answer<StrategyBacktest>;
}

/** What each preset of an engine would have earned over time, on a market that the user picks. */
export function StrategyEquity(props: StrategyEquityProps) {
  // A picked market holds for its engine only.
  return <EquityCard key={props.engine} {...props} />;
}

function EquityCard({ engine, backtest }: StrategyEquityProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const [picked, pick] = useState<string>();
  const isLoading = backtest === undefined;
  const markets = backtest ? equityMarkets(backtest, engine) : CANONICAL_SYMBOLS;
  const market =
    markets.find((symbol) => symbol === picked) ??
    (backtest && firstEquityMarket(backtest, engine));
  return (
    <Card
      testID="strategy-equity"
      title={t("strategyFrame.equity.title")}
      subtitle={t("strategyFrame.equity.subtitle")}
      end={
        (market || isLoading) && (
          <SelectField
            testID="strategy-equity-symbol"
            label={t("backtest.symbolLabel")}
            value={market ?? "—"}
            options={markets.map((symbol) => ({ value: symbol, label: symbol }))}
            onChange={pick}
            disabled={isLoading}
            fitOptions
          />
        )
      }
    >
      {isLoading ? (
        <>
          <EmptyBox testID="strategy-equity-loading" height={CURVES_HEIGHT}>
            {t("strategyFrame.equity.loading")}
          </EmptyBox>
          <CurvesPeriod period={null} />
        </>
      ) : backtest && market ? (
        <TierCurves engine={engine} symbol={market} markets={backtest.markets[engine]} />
      ) : (
        <Text testID={`strategy-equity-${backtest ? "empty" : "unavailable"}`} style={page.note}>
          {t(`strategyFrame.equity.${backtest ? "noMarkets" : "unavailable"}`)}
        </Text>
      )}
    </Card>
  );
}
