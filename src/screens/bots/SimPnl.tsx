import { Text } from "react-native";
import type { BotInstance } from "../../bots/botRecords";
import { type Store, useStoreValue } from "../../platform/createStore";
import { figures, text, themed, useSheet } from "../../ui";
import { formatSigned, formatSignedPct } from "../../ui/format";
import { type RunResults, resultOf } from "./runResults";

interface SimPnlProps {
  bot: BotInstance;
  results: Store<RunResults>;
}

/** A bot's simulated profit or loss, in USD and in percent. */
export function SimPnl({ bot, results }: SimPnlProps) {
  const sheet = useSheet(sheets);
  const pnl = useStoreValue(results, (latest) => resultOf(bot, latest));
  const tone = pnl && pnl.absolute > 0 ? sheet.gain : pnl && pnl.absolute < 0 && sheet.loss;
  return (
    <Text numberOfLines={1} style={[sheet.figure, tone]}>
      {pnl ? `${formatSigned(pnl.absolute)} (${formatSignedPct(pnl.percent)})` : "—"}
    </Text>
  );
}

const sheets = themed((c) => ({
  // Wide enough for most figures, so that a new digit doesn't push the columns about.
  figure: { ...text(12, c.textSecondary, "500"), ...figures, minWidth: 124, textAlign: "right" },
  gain: { color: c.gain },
  loss: { color: c.loss },
}));
