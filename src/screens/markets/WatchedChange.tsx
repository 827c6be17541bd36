import { Text } from "react-native";
import { useDataValue } from "../../data/useData";
import { dayTexts } from "../../market/dayTexts";
import { changeTone, figures, text, themed, useSheet, useTokens } from "../../ui";

/** How far a symbol has moved in a day, and how much it swings. */
export function WatchedChange({ symbol }: { symbol: string }) {
  const sheet = useSheet(sheets);
  const tokens = useTokens();
  const quote = useDataValue((data) => data.getQuote(symbol));
  const change = quote?.change24H ?? null;
  return (
    <>
      <Text style={[sheet.change, { color: tokens[changeTone(change)] }]}>
        {change === null ? "—" : quote?.formattedChangePct}
      </Text>
      <Text testID={`market-row-volatility-${symbol}`} style={sheet.volatility}>
        {dayTexts(quote).volatility}
      </Text>
    </>
  );
}

const sheets = themed((c) => ({
  // Wide enough for two digits and either sign, so that neither pushes the columns about.
  change: { ...text(10), ...figures, minWidth: 52, textAlign: "right" },
  volatility: { ...text(10, c.textSecondary), ...figures, textAlign: "right" },
}));
