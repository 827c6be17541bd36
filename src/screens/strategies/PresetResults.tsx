import { Text } from "react-native";
import { useTranslations } from "use-intl";
import { ListAge } from "../../backtest/ListAge";
import { tierSummary } from "../../backtest/strategyBacktest";
import type { StrategyBacktestState } from "../../backtest/useStrategyBacktest";
import { type EngineId, TIERS } from "../../bots/catalog";
import { Card, pageSheets, Tag, useSheet } from "../../ui";
import { PresetResult } from "./PresetResult";

interface PresetResultsProps {
  engine: EngineId;
  backtest: StrategyBacktestState;
}

/** What each preset of an engine would have made over all markets. */
export function PresetResults({ engine, backtest }: PresetResultsProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const isLoading = backtest.status === "loading";
  const results = backtest.data;
  return (
    <Card
      testID={`strategy-frame-backtest-${engine}`}
      title={t("strategyFrame.realTitle")}
      subtitle={
        results ? (
          results.days !== null &&
          t("strategyFrame.realSubtitle", { days: results.days, symbols: results.symbols })
        ) : (
          <Text testID={`strategy-frame-${backtest.status}`}>
            {t(isLoading ? "strategyFrame.loading" : "strategyFrame.unavailable")}
          </Text>
        )
      }
      end={results?.sample && <Tag>{t("strategyFrame.sample")}</Tag>}
    >
      {TIERS.map((tier) => (
        <PresetResult
          key={tier}
          engine={engine}
          tier={tier}
          summary={tierSummary(results, engine, tier)}
        />
      ))}
      {(isLoading || (results && !results.sample)) && <ListAge list={results} />}
      <Text style={page.note}>{t("strategyFrame.disclaimer")}</Text>
    </Card>
  );
}
