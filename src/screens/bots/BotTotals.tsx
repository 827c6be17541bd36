import { StyleSheet, View } from "react-native";
import { useTranslations } from "use-intl";
import type { BotInstance } from "../../bots/botRecords";
import { useRunResults } from "../../bots/runResults";
import { summarizeBots } from "../../bots/summarizeBots";
import { Figure, pageSheets, useSheet, useTokens } from "../../ui";
import { formatCurrency } from "../../ui/format";

/** How many bots there are, how many of them run, and what all of them came to. */
export function BotTotals({ bots }: { bots: BotInstance[] }) {
  const t = useTranslations("home.myBots");
  const page = useSheet(pageSheets);
  const { gain, loss } = useTokens();
  const { total, running, pnlUsd } = summarizeBots(bots, useRunResults());
  const totals = [
    { label: t("total"), value: `${total}` },
    { label: t("active"), value: `${running}`, tone: gain },
    { label: t("totalPnl"), value: formatCurrency(pnlUsd), tone: pnlUsd < 0 ? loss : gain },
  ];
  return (
    <View style={[page.card, styles.totals]}>
      {totals.map((total) => (
        <Figure key={total.label} {...total} style={styles.total} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  totals: { flexDirection: "row", gap: 12, padding: 16 },
  /** As wide as its figure needs. */
  total: { flexBasis: "auto" },
});
