import { Text } from "react-native";
import { useTranslations } from "use-intl";
import type { BacktestQuery } from "../../backtest/backtestQuery";
import { BACKTEST_PRESET_IDS, type BacktestRow, presetIdOf } from "../../backtest/backtestRow";
import type { BacktestResultsList } from "../../backtest/fetchBacktestList";
import { pct, plainPct } from "../../backtest/figureTexts";
import { AutoTable, Card, pageSheets, useSheet } from "../../ui";

interface OverviewProps {
  /** Undefined while it is awaited. */
  list: BacktestResultsList | undefined;
  query: BacktestQuery;
  onPick(preset: Pick<BacktestQuery, "engine" | "tier">): void;
}

/** Every preset on the chosen market; a press shows its backtest. */
export function Overview({ list, query, onPick }: OverviewProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const { symbol } = query;
  const selected = presetIdOf(query.engine, query.tier);
  return (
    <Card testID="bt-overview" title={t("backtest.overviewTitle", { symbol })}>
      {list ? (
        <AutoTable
          columns={[
            { head: t("backtest.colStrategy") },
            { head: t("backtest.colRisk") },
            { head: t("backtest.colReturn"), right: true },
            { head: t("backtest.colMaxDrawdown"), right: true },
          ]}
          rows={presetsOn(symbol, list.rows).map(({ preset, engine, tier, metrics }) => ({
            key: preset,
            testID: `bt-row-${preset}`,
            selected: preset === selected,
            hint: preset === selected ? t("backtest.selectedRow") : undefined,
            onPress: () => preset !== selected && onPick({ engine, tier }),
            cells: [
              t(`strategy.${engine}.name`),
              t(`leaderboard.stance.${tier}`),
              pct(metrics.totalReturnPct),
              plainPct(metrics.maxDrawdownPct),
            ],
          }))}
        />
      ) : (
        <Text style={page.note}>{t("backtest.loading")}</Text>
      )}
    </Card>
  );
}

function presetsOn(symbol: string, rows: BacktestRow[]): BacktestRow[] {
  const rank = ({ engine, tier }: BacktestRow) =>
    BACKTEST_PRESET_IDS.indexOf(presetIdOf(engine, tier));
  return rows.filter((row) => row.symbol === symbol).sort((a, b) => rank(a) - rank(b));
}
