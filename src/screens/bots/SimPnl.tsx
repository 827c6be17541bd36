import { StyleSheet, View } from "react-native";
import type { BotInstance } from "../../bots/botRecords";
import { useRunResult } from "../../bots/results/runResults";
import { changeTone, TableText, useTokens } from "../../ui";
import { formatOrDash, formatSigned, formatSignedPct } from "../../ui/format";

/** A bot's simulated profit or loss in USD, and in percent below it. */
export function SimPnl({ bot }: { bot: BotInstance }) {
  const pnl = useRunResult(bot)?.simulatedPnl;
  const tone = useTokens()[changeTone(pnl?.absolute, "textSecondary")];
  const money = formatOrDash(pnl?.absolute, formatSigned);
  // The blank parts the lines when they are read aloud; at the end of the first a phone would draw it.
  const percent = pnl && ` (${formatSignedPct(pnl.percent)})`;
  return (
    <View testID="bot-simulated-pnl" style={styles.figures}>
      <TableText tone={tone}>{money}</TableText>
      {percent && <TableText tone={tone}>{percent}</TableText>}
    </View>
  );
}

const styles = StyleSheet.create({
  /** Wide enough for most figures, so that a new digit doesn't push the columns about. */
  figures: { alignItems: "flex-end", minWidth: 56 },
});
