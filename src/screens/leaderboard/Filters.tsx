import { StyleSheet, Text, useWindowDimensions, View } from "react-native";
import { useTranslations } from "use-intl";
import type { LeaderboardQuery } from "../../backtest/boards/leaderboardQuery";
import { ENGINE_IDS, TIERS } from "../../engine/catalog";
import { Btn, ButtonGroup, inTwoLines, pageSheets, useSheet } from "../../ui";

/** From this width on the names of all engines stand side by side whole. */
const WIDE_WINDOW = 480;

interface FiltersProps extends Omit<LeaderboardQuery, "kind"> {
  onChange(change: Partial<LeaderboardQuery>): void;
  /** Null while nothing is filtered. */
  onClear: (() => void) | null;
}

/** Which presets are listed, and what their places mean. */
export function Filters({ engine, style, onChange, onClear }: FiltersProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const { width, fontScale } = useWindowDimensions();
  const mostInLine = width < WIDE_WINDOW * fontScale ? 8 : Number.POSITIVE_INFINITY;
  return (
    <View testID="leaderboard-filters" style={styles.filters}>
      <ButtonGroup
        look="outlined"
        labelHidden
        tall
        columns="fit"
        label={t("strategyCenter.engineCol")}
        // Narrow enough for one row, which leaves the list below in sight.
        options={[
          { id: "all", label: inTwoLines(t("leaderboard.engineAll"), mostInLine) },
          ...ENGINE_IDS.map((id) => ({
            id,
            label: inTwoLines(t(`strategy.${id}.name`), mostInLine),
          })),
        ]}
        value={engine}
        onChange={(next) => onChange({ engine: next })}
        testPrefix="lb-engine"
      />
      <ButtonGroup
        look="outlined"
        labelHidden
        columns="fit"
        label={t("leaderboard.stanceLabel")}
        options={[
          { id: "all", label: t("leaderboard.styleAll") },
          ...TIERS.map((id) => ({ id, label: t(`leaderboard.stance.${id}`) })),
        ]}
        value={style}
        onChange={(next) => onChange({ style: next })}
        testPrefix="lb-style"
      />
      <View style={styles.note}>
        <Text testID="leaderboard-rank-note" style={page.smallPrint}>
          {t(onClear ? "leaderboard.rankInList" : "leaderboard.rankFull")}
        </Text>
        {onClear && <Btn kind="link" label={t("leaderboard.clearFilters")} onPress={onClear} />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  filters: { gap: 8 },
  note: { flexDirection: "row", flexWrap: "wrap", justifyContent: "space-between", columnGap: 8 },
});
