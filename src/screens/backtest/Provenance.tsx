import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { BacktestDataset } from "../../backtest/datasets";
import type { BacktestResultsList } from "../../backtest/fetchBacktestList";
import { ListAge } from "../../backtest/ListAge";
import type { Answer } from "../../platform/requests/askAgain";
import { pageSheets, useSheet } from "../../ui";

/** Where the page's figures come from, how old they are and what they leave out. */
export function Provenance({
  meta,
  dataset,
}: {
  meta: Answer<BacktestResultsList>;
  dataset: BacktestDataset;
}) {
  const t = useTranslations("backtest");
  const page = useSheet(pageSheets);
  return (
    <View testID="bt-provenance" style={styles.lines}>
      {meta && <ListAge list={meta} isWeekly={dataset === "dukascopy-all"} testPrefix="bt" />}
      {meta?.framework && (
        <Text style={page.note}>{t("engineLine", { framework: meta.framework })}</Text>
      )}
      <Text testID="bt-assumptions" style={page.note}>
        {t("assumptions")}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({ lines: { gap: 8 } });
