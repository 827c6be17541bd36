import { StyleSheet, View } from "react-native";
import { useTranslations } from "use-intl";
import type { LeaderboardQuery } from "../../backtest/boards/leaderboardQuery";
import { ENGINE_IDS, TIERS } from "../../bots/catalog";
import { Btn, ButtonGroup } from "../../ui";

interface FiltersProps extends Omit<LeaderboardQuery, "kind"> {
  onChange(change: Partial<LeaderboardQuery>): void;
  /** Null while nothing is filtered. */
  onClear: (() => void) | null;
}

/** Which presets are listed. */
export function Filters({ engine, style, onChange, onClear }: FiltersProps) {
  const t = useTranslations();
  return (
    <View testID="leaderboard-filters" style={styles.filters}>
      <ButtonGroup
        look="outlined"
        label={t("strategyCenter.engineCol")}
        options={[
          { id: "all", label: t("leaderboard.engineAll") },
          ...ENGINE_IDS.map((id) => ({ id, label: t(`strategy.${id}.name`) })),
        ]}
        value={engine}
        onChange={(next) => onChange({ engine: next })}
        testPrefix="lb-engine"
      />
      <ButtonGroup
        look="outlined"
        label={t("leaderboard.stanceLabel")}
        options={[
          { id: "all", label: t("leaderboard.styleAll") },
          ...TIERS.map((id) => ({ id, label: t(`leaderboard.stance.${id}`) })),
        ]}
        value={style}
        onChange={(next) => onChange({ style: next })}
        testPrefix="lb-style"
      />
      {onClear && <Btn kind="link" label={t("leaderboard.clearFilters")} onPress={onClear} />}
    </View>
  );
}

const styles = StyleSheet.create({ filters: { gap: 10 } });
