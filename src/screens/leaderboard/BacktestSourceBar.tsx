import { StyleSheet, View } from "react-native";
import { useTranslations } from "use-intl";
import { BACKTEST_SOURCES, type BacktestSource } from "../../backtest/datasets";
import type { BacktestResultsList } from "../../backtest/fetchBacktestList";
import { ListAge } from "../../backtest/ListAge";
import type { LoadState } from "../../backtest/loadState";
import { ButtonGroup } from "../../ui";

interface BacktestSourceBarProps {
  summary: LoadState<BacktestResultsList>;
  source: BacktestSource;
  onChange(source: BacktestSource): void;
}

const LABELS = {
  mt4: "backtest.sourceMt4",
  dukascopy: "backtest.sourceDukascopy",
} as const;

/** Chooses the prices of the backtest that all presets are ranked on, and says how old it is. */
export function BacktestSourceBar({ summary, source, onChange }: BacktestSourceBarProps) {
  const t = useTranslations();
  return (
    <View testID="lb-source" style={styles.bar}>
      <ButtonGroup
        look="outlined"
        columns={2}
        label={t("backtest.sourceLabel")}
        options={BACKTEST_SOURCES.map((id) => ({ id, label: t(LABELS[id]) }))}
        value={source}
        onChange={onChange}
        testPrefix="lb-bt-source"
      />
      {summary.status !== "error" && (
        <ListAge list={summary.status === "ready" ? summary.data : null} testPrefix="lb-bt" />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ bar: { gap: 6 } });
