import type { ComponentProps } from "react";
import { StyleSheet, View } from "react-native";
import { useTranslations } from "use-intl";
import type { LeaderboardEntry } from "../../backtest/boards/rankPresetBoard";
import type { LoadState } from "../../backtest/loadState";
import { Btn, StatePanel } from "../../ui";
import { PresetRow } from "./PresetRow";

interface PresetListProps extends Omit<ComponentProps<typeof PresetRow>, "entry"> {
  /** Of the backtest that the entries come from. */
  status: LoadState<unknown>["status"];
  entries: LeaderboardEntry[];
  /** Null while nothing is filtered. */
  onClear: (() => void) | null;
}

/** The ranked presets, or why there are none. */
export function PresetList(props: PresetListProps) {
  const { status, entries, onClear, ...board } = props;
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
    return entries.map((entry) => <PresetRow key={entry.presetId} entry={entry} {...board} />);
  }

  return (
    <View testID="leaderboard-list" style={styles.list}>
      {body()}
    </View>
  );
}

const styles = StyleSheet.create({ list: { gap: 8 } });
