import { Text } from "react-native";
import { useTranslations } from "use-intl";
import { ListAge } from "../../backtest/ListAge";
import { type StrategyBacktest, tierSummary } from "../../backtest/strategyBacktest";
import { type EngineId, TIERS } from "../../engine/catalog";
import type { Answer } from "../../platform/requests/askAgain";
import { Card, pageSheets, Tag, useSheet } from "../../ui";
import { PresetResult } from "./PresetResult";

interface PresetResultsProps {
  engine: EngineId;
  backtest: Answer<StrategyBacktest>;
}

/** What each preset of an engine would have made over all markets. */
export function PresetResults({ engine, backtest }: PresetResultsProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const lack = backtest === undefined ? "loading" : "unavailable";
  return (
    <Card
      testID={`strategy-frame-backtest-${engine}`}
      title={t("strategyFrame.realTitle")}
      subtitle={
        backtest ? (
          backtest.days !== null &&
          t("strategyFrame.realSubtitle", { days: backtest.days, symbols: backtest.symbols })
        ) : (
          <Text testID={`strategy-frame-${lack}`}>{t(`strategyFrame.${lack}`)}</Text>
        )
      }
      end={backtest?.sample && <Tag>{t("strategyFrame.sample")}</Tag>}
    >
      {TIERS.map((tier) => (
        <PresetResult
          key={tier}
          engine={engine}
          tier={tier}
          summary={tierSummary(backtest, engine, tier)}
        />
      ))}
      {/* A sample has no day, but may be out of date. */}
      <ListAge
        warningFirst
        list={backtest?.sample ? { ...backtest, generatedAtUtc: 0 } : backtest}
      />
      <Text style={page.note}>{t("strategyFrame.disclaimer")}</Text>
    </Card>
  );
}
