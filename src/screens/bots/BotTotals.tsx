import { StyleSheet, View } from "react-native";
import { useTranslations } from "use-intl";
import type { BotInstance } from "../../bots/botRecords";
import { type Store, useStoreValue } from "../../platform/createStore";
import { Figure, pageSheets, useSheet, useTokens } from "../../ui";
import { formatCurrency } from "../../ui/format";
import { type RunResults, totalUsd } from "./runResults";

interface BotTotalsProps {
  bots: BotInstance[];
  results: Store<RunResults>;
}

/** How many bots there are, how many of them run, and what all of them came to. */
export function BotTotals({ bots, results }: BotTotalsProps) {
  const t = useTranslations("home.myBots");
  const page = useSheet(pageSheets);
  const { gain, loss } = useTokens();
  const pnl = useStoreValue(results, (latest) => totalUsd(bots, latest));
  const running = bots.filter((bot) => bot.status === "running");
  const totals = [
    { label: t("total"), value: `${bots.length}` },
    { label: t("active"), value: `${running.length}`, tone: gain },
    { label: t("totalPnl"), value: formatCurrency(pnl), tone: pnl < 0 ? loss : gain },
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
