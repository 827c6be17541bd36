import { StyleSheet, View } from "react-native";
import { useTranslations } from "use-intl";
import type { LeaderboardTab } from "../../backtest/boards/leaderboardQuery";
import type { LeaderboardEntry } from "../../backtest/boards/rankPresetBoard";
import type { BacktestSource } from "../../backtest/datasets";
import type { LoadState } from "../../backtest/loadState";
import { buildCreateBotHref, withRawCapital } from "../../bots/create/createBotLink";
import { Btn, StatePanel } from "../../ui";
import { PresetRow } from "./PresetRow";

interface PresetListProps {
  /** Of the backtest that the entries come from. */
  status: LoadState<unknown>["status"];
  entries: LeaderboardEntry[];
  kind: LeaderboardTab;
  source: BacktestSource;
  fitSymbol?: string;
  capital: string | null;
  /** Null while nothing is filtered. */
  onClear: (() => void) | null;
  onDetail(presetId: string): void;
}

/** The ranked presets, or why there are none. */
export function PresetList(props: PresetListProps) {
  const { status, entries, fitSymbol, capital, onClear, onDetail, ...board } = props;
  const t = useTranslations();

  function body() {
    if (status === "loading") {
      return <StatePanel testID="leaderboard-loading" note={t("backtest.loading")} />;
    }
    if (status === "error") {
      return (
        <StatePanel
          testID="leaderboard-unavailable"
          title={t("backtest.unavailable")}
          note={t("backtest.unavailableHint")}
        />
      );
    }
    if (entries.length === 0) {
      return (
        <StatePanel
          testID="leaderboard-empty"
          note={t("leaderboard.empty")}
          action={
            onClear && <Btn kind="link" label={t("leaderboard.clearFilters")} onPress={onClear} />
          }
        />
      );
    }
    return entries.map((entry) => (
      <PresetRow
        key={entry.presetId}
        {...board}
        entry={entry}
        fitSymbol={fitSymbol}
        createHref={withRawCapital(
          buildCreateBotHref({
            strategy: entry.strategyId,
            symbol: fitSymbol,
            preset: entry.tier,
          }),
          capital,
        )}
        onDetail={() => onDetail(entry.presetId)}
      />
    ));
  }

  return (
    <View testID="leaderboard-list" style={styles.list}>
      {body()}
    </View>
  );
}

const styles = StyleSheet.create({ list: { gap: 8 } });
