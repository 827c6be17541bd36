import { Text } from "react-native";
import { useTranslations } from "use-intl";
import type { BacktestQuery } from "../../backtest/backtestQuery";
import { useCustomBacktestsEnabled } from "../../backtest/custom/useCustomBacktestsEnabled";
import { BACKTEST_DATASETS, DATASET_LABELS } from "../../backtest/datasets";
import { ENGINE_IDS, TIERS } from "../../engine/catalog";
import { SYMBOL_OPTIONS } from "../../market/symbols";
import { Btn, ButtonGroup, Card, pageSheets, RoomFor, SelectField, useSheet } from "../../ui";

interface ControlsProps {
  query: BacktestQuery;
  onChange(change: Partial<BacktestQuery>): void;
  /** The user wants to test settings of their own. */
  onCustomLink(): void;
}

/** Chooses the backtest that the page shows. */
export function Controls({ query, onChange, onCustomLink }: ControlsProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const customOn = useCustomBacktestsEnabled("backtest");
  const presetsOnly = <Text style={page.note}>{t("backtest.presetOnly")}</Text>;
  return (
    <Card testID="bt-controls">
      <ButtonGroup
        look="filled"
        columns={2}
        label={t("backtest.sourceLabel")}
        options={BACKTEST_DATASETS.map((id) => ({ id, label: t(DATASET_LABELS[id]) }))}
        value={query.source}
        onChange={(source) => onChange({ source })}
        testPrefix="bt-source"
      />
      <SelectField
        label={t("backtest.symbolLabel")}
        options={SYMBOL_OPTIONS}
        value={query.symbol}
        onChange={(symbol) => onChange({ symbol })}
        testID="bt-symbol"
      />
      <ButtonGroup
        look="filled"
        columns={2}
        label={t("backtest.strategyLabel")}
        options={ENGINE_IDS.map((id) => ({ id, label: t(`strategy.${id}.name`) }))}
        value={query.engine}
        onChange={(engine) => onChange({ engine })}
        testPrefix="bt-engine"
      />
      <ButtonGroup
        look="filled"
        columns={3}
        label={t("backtest.tierLabel")}
        options={TIERS.map((id) => ({ id, label: t(`leaderboard.stance.${id}`) }))}
        value={query.tier}
        onChange={(tier) => onChange({ tier })}
        testPrefix="bt-tier"
      />
      <RoomFor others={presetsOnly}>
        {customOn ? (
          <Btn
            kind="link"
            role="link"
            label={t("customBacktest.title")}
            onPress={onCustomLink}
            testID="bt-custom-link"
          />
        ) : (
          customOn === false && presetsOnly
        )}
      </RoomFor>
    </Card>
  );
}
