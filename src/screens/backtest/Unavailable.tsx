import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { BacktestDataset } from "../../backtest/datasets";
import { pageSheets, text, themed, useSheet } from "../../ui";

/** Stands in for the daily backtest when the site has none to give. */
export function Unavailable({ dataset }: { dataset: BacktestDataset }) {
  const t = useTranslations("backtest");
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  // All the history there is takes the site longest.
  const isFull = dataset === "dukascopy-all";
  return (
    <View
      role="status"
      testID={isFull ? "bt-full-not-ready" : "bt-unavailable"}
      style={[page.outline, sheet.box]}
    >
      <Text style={sheet.title}>{t(isFull ? "fullNotReady" : "unavailable")}</Text>
      <Text style={page.note}>{t(isFull ? "fullNotReadyHint" : "unavailableHint")}</Text>
    </View>
  );
}

const sheets = themed((c) => ({
  box: { gap: 4, padding: 16 },
  title: text(14, c.textPrimary, "600"),
}));
