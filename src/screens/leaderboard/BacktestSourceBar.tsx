import { StyleSheet, View } from "react-native";
import { useTranslations } from "use-intl";
import { BACKTEST_SOURCES, type BacktestSource, DATASET_LABELS } from "../../backtest/datasets";
import type { BacktestResultsList } from "../../backtest/fetchBacktestList";
import { ListAge } from "../../backtest/ListAge";
import type { Answer } from "../../platform/requests/askAgain";
import { ButtonGroup, pageSheets, Tag, useSheet, useTokens } from "../../ui";

interface BacktestSourceBarProps {
  load: Answer<BacktestResultsList>;
  source: BacktestSource;
  onChange(source: BacktestSource): void;
}

/** Chooses the prices of the backtest that all presets are ranked on, and says how old it is. */
export function BacktestSourceBar({ load, source, onChange }: BacktestSourceBarProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const { textMuted } = useTokens();
  return (
    <View testID="lb-source" style={styles.bar}>
      <ButtonGroup
        look="outlined"
        labelHidden
        columns={2}
        label={t("backtest.sourceLabel")}
        options={BACKTEST_SOURCES.map((id) => ({ id, label: t(DATASET_LABELS[id]) }))}
        value={source}
        onChange={onChange}
        testPrefix="lb-bt-source"
      />
      <View style={styles.origin}>
        <Tag
          testID="data-source-badge"
          dot={textMuted}
          style={styles.badge}
          textStyle={styles.badgeText}
        >
          {t(load?.sample ? "backtest.sample" : "backtest.badge")}
        </Tag>
        <ListAge list={load} style={[page.smallPrint, styles.age]} testPrefix="lb-bt" />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { gap: 8 },
  origin: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", columnGap: 8 },
  badge: { paddingVertical: 1, paddingHorizontal: 6 },
  /** Stands in the same line before it is known. */
  age: { flexGrow: 1, flexBasis: 252 },
  badgeText: { fontSize: 10, letterSpacing: -0.25, textTransform: "uppercase" },
});
