import { StyleSheet, Text, View } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { ageWarning } from "../../backtest/ageWarning";
import type { BacktestResultsList } from "../../backtest/fetchBacktestList";
import { formatBarTime } from "../../market/barTime";
import { pageSheets, useSheet } from "../../ui";

/** Where the page's figures come from, how old they are and what they leave out. */
export function Provenance({ list }: { list: BacktestResultsList | null }) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  return (
    <View testID="bt-provenance" style={styles.lines}>
      {list && <ListOrigin list={list} />}
      <Text testID="bt-assumptions" style={page.note}>
        {t("backtest.assumptions")}
      </Text>
    </View>
  );
}

function ListOrigin({ list }: { list: BacktestResultsList }) {
  const t = useTranslations();
  const locale = useLocale();
  const page = useSheet(pageSheets);
  const { generatedAtUtc, framework, sample } = list;
  // A sample is as old as its file.
  const warning = ageWarning(sample ? { ...list, generatedAtUtc: 0 } : list);
  return (
    <>
      {generatedAtUtc > 0 && (
        <Text testID="bt-updated" style={page.note}>
          {t("backtest.updated", { time: formatBarTime(generatedAtUtc, "utc", locale).text })}
        </Text>
      )}
      {warning && (
        <Text testID={warning === "backtest.stale" ? "bt-stale" : "bt-old"} style={page.problem}>
          {t(warning)}
        </Text>
      )}
      {framework && <Text style={page.note}>{t("backtest.engineLine", { framework })}</Text>}
    </>
  );
}

const styles = StyleSheet.create({ lines: { gap: 8 } });
