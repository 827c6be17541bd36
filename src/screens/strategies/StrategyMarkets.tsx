import { useState } from "react";
import { Text } from "react-native";
import { useTranslations } from "use-intl";
import type { StrategyBacktest } from "../../backtest/strategyBacktest";
import { type EngineId, TIERS, type Tier } from "../../engine/catalog";
import type { Answer } from "../../platform/requests/askAgain";
import { ButtonGroup, Card, pageSheets, useSheet } from "../../ui";
import { MarketsTable } from "./MarketsTable";

interface StrategyMarketsProps {
  engine: EngineId;
  backtest: Answer<StrategyBacktest>;
}

/** How one preset of an engine did on each market. */
export function StrategyMarkets({ engine, backtest }: StrategyMarketsProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const [tier, setTier] = useState<Tier>("balanced");
  const isLoading = backtest === undefined;
  const markets = backtest?.markets[engine][tier];
  const hasMarkets = markets !== undefined && markets.length > 0;
  return (
    <Card
      testID={`strategy-markets-${engine}`}
      title={t("strategyFrame.markets.title")}
      subtitle={
        isLoading ? (
          <Text testID="strategy-markets-loading">{t("strategyFrame.loading")}</Text>
        ) : (
          backtest?.days != null &&
          hasMarkets &&
          t("strategyFrame.markets.subtitle", { symbols: markets.length, days: backtest.days })
        )
      }
    >
      <ButtonGroup
        label={t("strategyFrame.markets.tierLabel")}
        labelHidden
        columns={3}
        options={TIERS.map((id) => ({ id, label: t(`strategy.preset.${id}`) }))}
        value={tier}
        onChange={setTier}
        testPrefix="strategy-markets-tab"
      />
      {!isLoading && !hasMarkets ? (
        <Text testID={`strategy-markets-${backtest ? "empty" : "unavailable"}`} style={page.note}>
          {t(backtest ? "strategyFrame.markets.empty" : "strategyFrame.unavailable")}
        </Text>
      ) : (
        <>
          <MarketsTable engine={engine} tier={tier} markets={markets} />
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
