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

/** A bot's simulated profit or loss in USD, and in percent below it. */
export function SimPnl({ bot, results }: SimPnlProps) {
  const sheet = useSheet(sheets);
  const pnl = useStoreValue(results, (latest) => resultOf(bot, latest));
  const tone = pnl && pnl.absolute > 0 ? sheet.gain : pnl && pnl.absolute < 0 && sheet.loss;
  const style = [sheet.figure, tone];
  if (!pnl) return <Text style={style}>—</Text>;
  return (
    <>
      <Text numberOfLines={1} style={style}>
        {/* The blank parts the lines where they are read as one text. */}
        {`${formatSigned(pnl.absolute)} `}
      </Text>
      <Text numberOfLines={1} style={style}>
        ({formatSignedPct(pnl.percent)})
      </Text>
    </>
  );
}

const sheets = themed((c) => ({
  // Wide enough for most figures, so that a new digit doesn't push the columns about.
  figure: { ...text(12, c.textSecondary, "500"), ...figures, minWidth: 56, textAlign: "right" },
  gain: { color: c.gain },
  loss: { color: c.loss },
}));
