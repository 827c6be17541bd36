import type { ComponentProps } from "react";
import { StyleSheet, View } from "react-native";
import { useTranslations } from "use-intl";
import type { LeaderboardEntry } from "../../backtest/boards/rankPresetBoard";
import type { BacktestResultsList } from "../../backtest/fetchBacktestList";
import type { Answer } from "../../platform/requests/askAgain";
import { Btn, StatePanel } from "../../ui";
import { PresetRow } from "./PresetRow";

interface PresetListProps extends Omit<ComponentProps<typeof PresetRow>, "entry"> {
  /** What the entries come from. */
  summary: Answer<BacktestResultsList>;
  entries: LeaderboardEntry[];
  /** Null while nothing is filtered. */
  onClear: (() => void) | null;
}

/** The ranked presets, or why there are none. */
export function PresetList(props: PresetListProps) {
  const { summary, entries, onClear, ...board } = props;
  const t = useTranslations();

  function body() {
    if (summary === undefined) {
      return <StatePanel testID="leaderboard-loading" note={t("backtest.loading")} />;
    }
    if (summary === null) {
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
          note={t("leaderboard.empty")}
          action={
            onClear && <Btn kind="link" label={t("leaderboard.clearFilters")} onPress={onClear} />
          }
        />
      );
    }
    return entries.map((entry) => <PresetRow key={entry.presetId} entry={entry} {...board} />);
  }

  return (
    <View testID="leaderboard-list" style={styles.list}>
      {body()}
    </View>
  );
}

const styles = StyleSheet.create({ list: { gap: 8 } });
