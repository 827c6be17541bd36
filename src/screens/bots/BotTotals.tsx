import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { BotInstance } from "../../bots/botRecords";
import { type Store, useStoreValue } from "../../platform/createStore";
import { figures, pageSheets, text, themed, useSheet } from "../../ui";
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
  const sheet = useSheet(sheets);
  const pnl = useStoreValue(results, (latest) => totalUsd(bots, latest));
  const running = bots.filter((bot) => bot.status === "running");
  const totals = [
    { label: t("total"), value: bots.length },
    { label: t("active"), value: running.length, tone: sheet.gain },
    {
      label: t("totalPnl"),
      value: formatCurrency(pnl),
      tone: pnl < 0 ? sheet.loss : sheet.gain,
    },
  ];
  return (
    <View style={[page.panel, sheet.row]}>
      {totals.map(({ label, value, tone }) => (
        <View key={label} style={sheet.total}>
          <Text style={sheet.label}>{label}</Text>
          <Text numberOfLines={1} style={[sheet.value, tone]}>
            {value}
          </Text>
        </View>
      ))}
    </View>
  );
}

const sheets = themed((c) => ({
  row: { flexDirection: "row", gap: 12, padding: 14 },
  total: { flexGrow: 1, gap: 4 },
  label: text(11, c.textSecondary),
  value: { ...text(18, c.textPrimary, "600"), ...figures },
  gain: { color: c.gain },
  loss: { color: c.loss },
}));
